import { Loader } from './loader';

/** Text that the server lays out: titled groups of lines, and the wording of the button under them. */
export interface DescribedContent {
  readonly content?: readonly {
    readonly title: string;
    readonly desc?: readonly { readonly label: string }[];
  }[];
  readonly btn_label?: string;
}

interface Props {
  details?: DescribedContent | null;
  loading: boolean;
  /** What the button does. */
  action: () => void;
}

/** Shows what the server explains before a step is taken, and the button that takes it. */
export const ContentDsl = ({ details, loading, action }: Props) => (
  <>
    {loading && <Loader />}
    {details?.content?.map(({ title, desc = [] }, group) => (
      <section class="card" key={group}>
        <h2 class="card-head">{title}: </h2>
        {desc.length > 0 && (
          <div class="card-body">
            {desc.map(({ label }, line) => (
              <p key={line}>{label}</p>
            ))}
          </div>
        )}
      </section>
    ))}
    <button type="button" class="button whole" onClick={action}>
      {details ? details.btn_label : 'Proceed'}
    </button>
  </>
);
