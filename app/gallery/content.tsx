/*
 * Shows the views for content: grouped explanations, pictures, a video, marked-up text and moods.
 * Most samples are fixed markup around one view. The image tiles and the video keep state, so that
 * removing a picture or leaving the player can be tried by hand.
 */
import { useState } from 'preact/hooks';
import { BUS } from '../context/bus';
import { event } from '../context/event';
import { ContentDsl } from '../lib/views/content_dsl';
import { Image } from '../lib/views/image';
import { Mood } from '../lib/views/mood';
import { RichText } from '../lib/views/rich_text';
import { VideoPlayer } from '../lib/views/video_player';

/**
 * Builds a picture of one colour as a data URL, so the samples need no image files. Encoding keeps
 * the quotes and angle brackets of the markup from breaking the URL.
 */
const picture = (color: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="400" height="300"><rect width="400" height="300" fill="${color}"/></svg>`,
  )}`;

/**
 * The second group has a title and an empty list, to show a group without lines.
 */
const explained = {
  content: [
    {
      title: 'Before you allocate',
      desc: [{ label: 'The licence moves to the customer.' }, { label: 'It can’t be taken back.' }],
    },
    { title: 'No details', desc: [] },
  ],
  btn_label: 'Allocate',
};

export const ContentDslWithGroups = () => (
  <div class="cards">
    <ContentDsl details={explained} loading={false} action={() => {}} />
  </div>
);
/**
 * No details are passed, as is the case while they are still being fetched.
 */
export const ContentDslLoading = () => (
  <div class="cards">
    <ContentDsl loading action={() => {}} />
  </div>
);

export const ImageTiles = () => {
  // The colour serves as key, as picture and as the mark for removal, so the colours must differ.
  // Removing 'teal' leaves ['sienna']. The last tile stands outside this list and stays.
  const [pictures, setPictures] = useState(['teal', 'sienna']);
  return (
    <div class="tiles">
      {pictures.map((color) => (
        <Image
          key={color}
          src={picture(color)}
          label={`Picture in ${color}`}
          removeImage={() => setPictures(pictures.filter((other) => other !== color))}
        />
      ))}
      <Image src="/never.loads" />
    </div>
  );
};
export const ImageBig = () => <Image size="big" src={picture('slateblue')} />;

const watched = event<[state: string]>('gallery::watched');

export const VideoPlayerOfLink = () => {
  // Once this is true the component draws nothing, the Leave button included. That unmounts the
  // player while its video may be playing, and only a fresh mount brings it back.
  const [gone, setGone] = useState(false);
  const leave = (
    <button type="button" class="button quiet" onClick={() => setGone(true)}>
      Leave
    </button>
  );
  return gone ? null : (
    <div>
      <VideoPlayer
        url="https://youtu.be/abc123"
        width={320}
        stateChanged={(state) => BUS.trigger(watched, state)}
      />
      {leave}
    </div>
  );
};
export const VideoPlayerWithoutVideo = () => <VideoPlayer url="https://example.com" />;

export const RichTextFromServer = () => (
  <div class="specimen-open">
    <RichText
      markup={`<p><b>Version 4.2</b> is out.<br>Read <a href="https://example.com/notes">the notes</a>, or
        <a href="javascript:alert(1)">this</a>.</p><ul><li>Faster lists</li><li style="color:darkred;position:fixed">Fixes</li></ul>
        <img src="x" onerror="document.title = 'broken into'"><script>document.title = 'broken into'</script>`}
    />
  </div>
);

/**
 * Each mood is also the key, so a number may stand in the list only once.
 */
export const Moods = () => (
  <div class="specimen-open choices">
    {[1, 2, 3, 0].map((mood) => (
      <Mood key={mood} customer={{ cust_emotion: mood }} />
    ))}
  </div>
);
