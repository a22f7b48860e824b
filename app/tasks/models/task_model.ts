import { event } from '../../context/event';
import { FeatureModel } from '../../context/feature_model';
import { failed, type Outcome, SUPERSEDED, unlessRefused } from '../../lib/outcome';
import type { Query } from '../../lib/query_string';
import type { RequestOptions } from '../../lib/request';
import { saving } from '../../mixins/saving';
import { type SubmissionAnswer, submissionAnswer } from '../../mixins/write';
import type { TaskRecord } from './records';
import { askTaskServer, type Client } from './task_server';

/** Tells every list about the newest state of a task. Trigger it with whatever the server answers about one task. */
export const taskChanged = event<[task: TaskRecord]>('app::tasks::changed(task)');

interface Question extends Client {
  query?: Query;
  /** What is asked about, where that isn't plain from the path: the task in view, whichever it is. */
  topic?: string;
}

interface Change extends RequestOptions {
  method: 'POST' | 'PUT';
  /** The server may take it without a word. */
  mayBeEmpty?: boolean;
}

/** The base of all models that ask the task server. */
export abstract class TaskModel<State extends object> extends FeatureModel<State> {
  private readonly questions = new Map<string, AbortController>();

  /** Puts the newest state of a task in place of an earlier one. */
  renew(_task: TaskRecord): void {}

  /**
   * Reads from the task server. Only the newest question about a topic is answered; leave the state alone when the
   * answer to an older one `isDropped`.
   */
  protected async ask<T>(path: string, { topic = path, ...question }: Question = {}): Promise<Outcome<T>> {
    this.drop(topic);
    const newest = new AbortController();
    this.questions.set(topic, newest);
    const answer = await askTaskServer<T>(this.bus, path, { ...question, signal: newest.signal });
    return newest.signal.aborted || this.bus.closed.aborted ? failed(SUPERSEDED) : unlessRefused(answer);
  }

  /** Changes something on the task server. When the user changes meanwhile, the outcome is a dropped one. */
  protected async send(path: string, change: Change): Promise<Outcome<SubmissionAnswer>> {
    const outcome = await saving(this.deliver(path, change));
    return this.bus.closed.aborted ? failed(SUPERSEDED) : outcome;
  }

  /** The same for who has to know even then whether it was taken. */
  protected async deliver(
    path: string,
    { mayBeEmpty, ...options }: Change,
  ): Promise<Outcome<SubmissionAnswer>> {
    return submissionAnswer(await askTaskServer<unknown>(this.bus, path, options), mayBeEmpty);
  }

  /** Has no answer on its way applied any more: those about one topic, or all of them. */
  protected drop(topic?: string): void {
    for (const [name, question] of this.questions) {
      if (topic === undefined || topic === name) question.abort();
    }
  }
}
