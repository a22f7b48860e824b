import type { EventBus } from '../../context/bus';
import { GstNews } from './gst_news';
import { GstinUpdate } from './gstin_update';

/** News about the goods and services tax, and the update of a GSTIN. */
export class GST {
  readonly news: GstNews;
  readonly gstin: GstinUpdate;

  constructor(bus: EventBus) {
    this.news = new GstNews(bus);
    this.gstin = new GstinUpdate(bus);
  }

  getState() {
    return { news: this.news.getState(), gstin: this.gstin.getState() };
  }

  /** Loads the cards. An update that is begun from there starts with what the server holds. */
  cards(): Promise<void> {
    this.gstin.startOver();
    return this.news.cards();
  }
}
