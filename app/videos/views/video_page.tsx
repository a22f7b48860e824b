/*
 * Puts together the page of one video from the `video` and `sharing` states. Without an id it says
 * that there is no video; with one it shows the loader, a retry note or the video itself,
 * depending on `loading` and `model`. The type of the video decides whether comments or the share
 * menu are offered.
 */
import { Video as VideoIcon } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { formattedDate } from '../../lib/dates';
import { includesId } from '../../lib/forms/choices';
import { ListHeader } from '../../lib/views/list_header';
import { Loader } from '../../lib/views/loader';
import { NoRecord } from '../../lib/views/no_record';
import { RetryNote } from '../../lib/views/retry_note';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import type { VideoState } from '../models/video';
import { isBeingShared, type VideoSharingState } from '../models/video_sharing';
import { ShareDialog } from './share_dialog';
import { VideoActions } from './video_actions';
import { VideoComments } from './video_comments';
import { VideoDescription } from './video_description';
import { VideoPlayers } from './video_players';
import { VideoTags } from './video_tags';

const NOT_LOADED = 'Could not load the video. Check the network and try again.';

interface Props {
  video: VideoState;
  sharing: VideoSharingState;
}

/** The video that was opened last, with all that can be done with it. */
export function VideoPage({ video, sharing }: Props) {
  const { id, model, loading, comment, commenting } = video;
  // Stands before the early return, as hooks must run in the same order at each render. The
  // callback opens the video whose id it is given.
  useRecordOfPage({ subject: id }, (before) => BUS.trigger(events.videos.prepareVideo, before));
  if (id === null) {
    return <NoRecord title="Video" icon={VideoIcon} missing="video" listAddress="/videos/index" />;
  }
  // Looks at this video's id alone, so a comment or share still under way for another video does
  // not show a loader here.
  const isSaving = includesId(commenting, id) || isBeingShared(id, sharing);
  const retry = () => BUS.trigger(events.videos.prepareVideo, id);
  // False while there is no model.
  const isInternal = model?.video_type === 'private';
  // The key on the players gives each video fresh ones. The loader speaks of saving just when
  // nothing is being loaded, so loading wins if both go on.
  return (
    <>
      <ListHeader title="Video" />
      <main class="page">
        {!model && !loading && <RetryNote message={NOT_LOADED} retry={retry} />}
        {model && (
          <>
            <VideoPlayers key={model.video_id} video={model} />
            <section class="block">
              <VideoDescription title={model.title} description={model.description} />
              {model.published_datetime && (
                <p class="row-line wrap">
                  Published on {formattedDate(model.published_datetime, 'MMM DD, YYYY hh:mm a')}
                </p>
              )}
              <VideoTags tags={model.tags} />
            </section>
            <VideoActions video={model} isInternal={isInternal} isMenuOpen={sharing.shareDropdownActive} />
            {isInternal && <VideoComments comments={model.comments} draft={comment} />}
          </>
        )}
      </main>
      <ShareDialog video={id} sharing={sharing} />
      {(loading || isSaving) && <Loader saving={!loading} />}
    </>
  );
}
