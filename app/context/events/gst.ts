import { event } from '../event';

export const gst = {
  outlets: event('app::gst::outlets'),
  updateGSTIN: event('app::gst::updateGSTIN'),
  submitGSTIN: event('app::gst::submitGSTIN'),
  updateEditMode: event('app::gst::updateEditMode'),
  cards: event('app::gst::cards'),
  updateSelectedCard: event('app::gst::updateSelectedCard'),
  detailedPage: event('app::gst::detailedPage'),
  modelSave: event('app::gst::modelSave'),
  sendOtp: event('app::gst::sendOtp'),
  getGSTVideos: event('app::gst::getGSTVideos'),
  selectedVideoGroup: event('app::gst::selectedVideoGroup'),
  setLoading: event('app::gst::setLoading'),
} as const;
