/*
 * Answers address lookups from a fixed table that leads from pincode to locations to streets. One
 * route serves three purposes: details of a pincode, streets of a location, and otherwise the
 * locations themselves.
 */
import { Hono } from 'hono';

/** The locations under some pincodes, each with its streets. */
const PLACES: Record<string, Record<string, string[]>> = {
  '600001': {
    'Old Mill Road': ['Weavers Lane', 'Mill Gate Street', 'Temple Tank Street'],
    'Lotus Tank': ['Lotus Tank East', 'Flower Market Street'],
  },
  '641002': {
    'Lotus Tank': ['Cotton Exchange Street', 'Lotus Tank North'],
    'Clock Bazaar': ['Clock Tower Road', 'Brass Vessel Street', 'Bangle Street'],
  },
  '440007': {
    'Old Mill Road': ['Orange Market Road', 'Mill Workers Lane'],
    'Canal Side': ['Canal Road', 'Boat House Street'],
  },
};

export const addressLookup = new Hono();

addressLookup.get('/vantro/get_address_details.php', (c) => {
  const { purpose, pincode = '', location = '', street = '' } = c.req.query();
  // An unknown pincode gives an empty list, not an error.
  const places = PLACES[pincode] ?? {};
  if (purpose === 'pincode_dtl') return c.json({ pincode, country: 'India' });
  // Streets need the exact name of their location. With 641002, "Clock Bazaar" and the text "br",
  // just "Brass Vessel Street" is found.
  const [names, text] =
    purpose === 'get_street' ? [places[location] ?? [], street] : [Object.keys(places), location];
  // Empty text is part of every name, so it lists them all.
  const found = names.filter((name) => name.toLowerCase().includes(text.toLowerCase()));
  return c.json({ status: 'success', values: found.map((item) => ({ item })) });
});
