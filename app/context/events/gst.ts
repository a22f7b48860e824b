import { event, silent } from '../event';

/** What the page offers: a list, a picture, a web page or, under the id "1", the update of a GSTIN. */
export interface GstCard {
  readonly id: string;
  readonly label: string;
  readonly card_type: 'info' | 'image' | 'app_browser';
  readonly url: string;
}

/**
 * The inputs of the GSTIN update. "outlet" chooses the outlet by its customer id, "radio" says whether it has a
 * GSTIN, as "1" or "0", and "contact" who gets the one-time password.
 */
export type GstInput = 'outlet' | 'radio' | 'gstin_no' | 'business_name' | 'contact' | 'otp';

export const gst = {
  outlets: event('app::gst::outlets'),
  updateGSTIN: silent('app::gst::updateGSTIN'),
  submitGSTIN: event('app::gst::submitGSTIN'),
  updateEditMode: silent('app::gst::updateEditMode'),
  cards: event('app::gst::cards'),
  updateSelectedCard: event<[card: GstCard]>('app::gst::updateSelectedCard'),
  detailedPage: event('app::gst::detailedPage'),
  modelSave: event<[input: GstInput, value: string]>('app::gst::modelSave'),
  sendOtp: event('app::gst::sendOtp'),
  getGSTVideos: silent('app::gst::getGSTVideos'),
  selectedVideoGroup: silent('app::gst::selectedVideoGroup'),
  setLoading: silent('app::gst::setLoading'),
} as const;
