/*
 * Connects the GST events on the bus to the model, whose two halves handle news and the GSTIN
 * update.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { GST } from './models/gst';

const { gst } = events;

/**
 * Binds on each call, so calling it twice with one bus and model would run each action twice.
 */
export function GSTListeners(bus: EventBus, model: GST): void {
  const { news, gstin } = model;
  // Goes through the model as a whole, because loading the cards also resets the update; calling
  // the news half directly would leave old inputs behind.
  bus.bind(gst.cards, () => model.cards());
  bus.bind(gst.updateSelectedCard, (card) => news.updateSelectedCard(card));
  bus.bind(gst.detailedPage, () => news.detailedPage());

  bus.bind(gst.outlets, () => gstin.getOutlets());
  bus.bind(gst.modelSave, (input, value) => gstin.modelSave(input, value));
  bus.bind(gst.sendOtp, () => gstin.sendOtp());
  bus.bind(gst.submitGSTIN, () => gstin.submit());
}
