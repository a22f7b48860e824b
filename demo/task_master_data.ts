/*
 * Builds a small learning catalogue in memory when the module loads. SUBJECTS holds the topics of
 * a subject as one text; groupOf turns each topic into a group and each of its levels into a
 * template. The result is exported as nested categories and as flat lists of groups and templates.
 * The flat lists hold the same objects as the tree, so a change made through one shows in the
 * others. Ids come from positions, so moving a subject or topic changes them.
 */
import type { Pointer } from './task_people';

export interface Template {
  id: number;
  subject: string;
  description: string;
  group: Pointer;
  category: Pointer;
  resources: string[];
  order: number;
  complexity: { id: number; name: string };
  assessment_type: { id: number; name: string };
}

export interface Group {
  id: number;
  name: string;
  description: string;
  category: Pointer;
  order: number;
  task_template_count: number;
  task_templates: Template[];
}

export interface Category {
  id: number;
  name: string;
  description: string;
  learning_type_label: string;
  prerequisites: { name: string }[];
  group_count: number;
  task_template_count: number;
  groups: Group[];
}

interface Subject {
  name: string;
  description: string;
  learning_type_label: string;
  /**
   * Names of other subjects, copied as they stand into the prerequisites; nothing here checks that
   * they exist.
   */
  needs: string[];
  /** How many tasks each topic has. */
  levels: number;
  /**
   * One text, split at a comma followed by a space, so no topic may contain that pair. An empty
   * text would still give one group, with an empty name.
   */
  topics: string;
}

const SUBJECTS: Subject[] = [
  {
    name: 'Billing Counter',
    description:
      'Everything that happens between a full basket and a printed bill, on one counter or on ten.',
    learning_type_label: 'Product',
    needs: [],
    levels: 3,
    topics:
      'Barcode billing, Counter opening, Cash drawer, Card and UPI payments, Returns and exchanges, Discounts and schemes, Loyalty points, Home delivery, Credit sales, Day-end closing, Receipt printing, Weighing scale, Price labels',
  },
  {
    name: 'GST and Accounts',
    description: 'From the first voucher to the filed return.',
    learning_type_label: 'Accounts',
    needs: ['Billing Counter'],
    levels: 3,
    topics:
      'GST return filing, E-way bills, E-invoicing, Purchase entry, Bank reconciliation, Party ledgers, TDS and TCS, Input tax credit, Cash book, Expense vouchers, Year-end closing, Balance sheet, Cheque printing',
  },
  {
    name: 'Stock',
    description: 'What is where, how much of it, and what has to be ordered before it runs out.',
    learning_type_label: 'Product',
    needs: ['Billing Counter', 'GST and Accounts'],
    levels: 3,
    topics:
      'Stock audit, Rack locations, Batch and expiry, Reorder levels, Stock transfer, Godown entry, Supplier orders, Opening stock, Size and colour, Serial numbers, Dead stock, Stock valuation, Repacking',
  },
  {
    name: 'After-Sales',
    description: 'In preparation.',
    learning_type_label: 'Service',
    needs: [],
    levels: 0,
    topics: 'Service desk, AMC renewal, Warranty claims, Remote support, Escalations, Feedback calls',
  },
];

/**
 * The id is the position plus one, so 'Hard' has to stay third to agree with HARD.
 */
const COMPLEXITIES = ['Easy', 'Medium', 'Hard'];
/** Needs a mentor. */
export const HARD = 3;
/**
 * 'Mandatory' has to stay first to agree with MANDATORY, for the same reason.
 */
const ASSESSMENTS = ['Mandatory', 'Optional', 'Not Required'];

/** Needs an assessor. */
export const MANDATORY = 1;

/**
 * Kind 0 gives a full link and a plain hint, kind 1 a sentence with the address inside it, and
 * anything else an empty list.
 */
const resourcesOf = (topic: string, kind: number): string[] => {
  const page = `learn.tallis.invalid/${topic.toLowerCase().replaceAll(' ', '-')}`;
  if (kind === 0) return [`https://${page}`, 'Ask your branch for the practice company'];
  return kind === 1 ? [`Watch the two videos on www.${page} first`] : [];
};

const named = (names: string[], place: number) => ({ id: place + 1, name: names[place] ?? '' });

function groupOf(topic: string, place: number, { name, levels }: Subject, subject: number): Group {
  const category = { id: subject + 1, label: name };
  // The seventh topic of the first subject gets 1 * 100 + 6 + 1 = 107, and its levels 1071, 1072
  // and 1073. Ids stay unique up to 100 topics a subject and ten levels a topic; one more would
  // take an id of the next subject or group.
  const id = (subject + 1) * 100 + place + 1;
  // With 0 levels this is empty, so the group exists but has a count of 0 and no templates.
  const templates = Array.from(
    { length: levels },
    (_, level): Template => ({
      id: id * 10 + level + 1,
      subject: `${topic}, level ${level + 1}`,
      description: `${topic}: try it in the practice company, then show it to a colleague.`,
      group: { id, label: topic },
      category,
      resources: resourcesOf(topic, (place + level) % 3),
      order: level + 1,
      complexity: named(COMPLEXITIES, level),
      assessment_type: named(ASSESSMENTS, (place + level) % 3),
    }),
  );
  return {
    id,
    name: topic,
    description: `${topic} for shops of every size, step by step.`,
    category,
    order: place + 1,
    task_template_count: templates.length,
    task_templates: templates,
  };
}

/** What there is to learn: categories hold groups, and groups hold the templates of tasks. */
export const categories: Category[] = SUBJECTS.map((subject, place) => {
  const { name, description, learning_type_label, needs } = subject;
  const groups = subject.topics.split(', ').map((topic, index) => groupOf(topic, index, subject, place));
  return {
    id: place + 1,
    name,
    description,
    learning_type_label,
    prerequisites: needs.map((needed) => ({ name: needed })),
    group_count: groups.length,
    task_template_count: groups.length * subject.levels,
    groups,
  };
});

export const groups: Group[] = categories.flatMap((category) => category.groups);
export const templates: Template[] = groups.flatMap((group) => group.task_templates);
