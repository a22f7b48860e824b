/** The ways in which users may want the values of a column written. */
export const COLUMN_FORMATS = [
  {
    type: 'currency',
    meta: {
      countries: [
        { label: 'India', currency: 'INR', sample: 'INR 1000' },
        { label: 'US', currency: '$', sample: '$ 1000' },
      ],
    },
  },
  { type: 'decimal', meta: { signifcant_digits: 0 } },
  {
    type: 'digit_grouping',
    meta: {
      types: [
        { label: 'Indian', sample: '1,00,000' },
        { label: 'US', sample: '100,000' },
        { label: 'French', sample: '100.000' },
      ],
    },
  },
  {
    type: 'boolean',
    meta: {
      formats: [
        { label: 'Yes/No', type: 'yes' },
        { label: 'True/False', type: 'truth' },
        { label: 'True/False', type: 'icon' },
      ],
    },
  },
  {
    type: 'date',
    meta: {
      formats: [
        { label: 'mmm/yyyy/dd', formatString: '' },
        { label: 'mm-yy-dd', formatString: '' },
      ],
    },
  },
  {
    type: 'time',
    meta: {
      formats: [
        { label: '12 hour format', sample: '12:45 AM' },
        { label: '24 hour format', sample: '00:45 AM' },
      ],
    },
  },
] as const;
