import { randomId } from '../randomId';
import type { PacketCounts } from './client.types';
import { videoDevices } from './devices';
import type { BrowserVideoDevices } from './devices.types';
import type { Playback, Publication, VideoMedia } from './media.types';
import type { VideoFrame } from './ownServer';

const devices = videoDevices as BrowserVideoDevices;

type Link = { send(frame: object): void; onFrame(listener: (frame: VideoFrame) => void): () => void };

/**
 * The messages with which two browsers connect for one stream. The one that wants to see it asks, and the other makes
 * an offer.
 */
type PeerMessage = { streamId: string; description?: RTCSessionDescriptionInit; candidate?: RTCIceCandidateInit };

function screenIn(place: HTMLElement, stream: MediaStream): HTMLVideoElement {
  const screen = Object.assign(document.createElement('video'), { autoplay: true, playsInline: true });
  // On wide windows, a picture that fills the width would cut off heads.
  screen.style.cssText =
    'position: absolute; inset: 0; margin: auto; width: 100%; max-width: 80vh; height: 100%; object-fit: cover';
  screen.srcObject = stream;
  place.append(screen);
  return screen;
}

async function countPackets(peers: Iterable<RTCPeerConnection>): Promise<PacketCounts> {
  const counts = { audioPacketsSent: 0, audioPacketsLost: 0, videoPacketsSent: 0, videoPacketsLost: 0 };
  for (const peer of peers) {
    (await peer.getStats()).forEach(({ type, kind, packetsSent, packetsLost }) => {
      if (type === 'outbound-rtp') counts[`${kind as 'audio' | 'video'}PacketsSent`] += packetsSent;
      if (type === 'remote-inbound-rtp') counts[`${kind as 'audio' | 'video'}PacketsLost`] += packetsLost;
    });
  }
  return counts;
}

/** Sends pictures and sound directly from browser to browser. */
export function videoPeers({ send, onFrame }: Link): VideoMedia {
  function connect(to: string, streamId: string): RTCPeerConnection {
    const peer = new RTCPeerConnection();
    peer.onicecandidate = ({ candidate }) => {
      if (candidate) send({ op: 'pass', to, data: { streamId, candidate: candidate.toJSON() } satisfies PeerMessage });
    };
    return peer;
  }

  async function describe(peer: RTCPeerConnection, to: string, streamId: string): Promise<void> {
    await peer.setLocalDescription();
    const description = peer.localDescription?.toJSON();
    send({ op: 'pass', to, data: { streamId, description } satisfies PeerMessage });
  }

  async function hear(peer: RTCPeerConnection | undefined, { description, candidate }: PeerMessage): Promise<void> {
    if (candidate) await peer?.addIceCandidate(candidate);
    if (description) await peer?.setRemoteDescription(description);
  }

  /** Ignores messages for a connection that has closed since. */
  const ignoreClosed = () => {};

  async function publish(place: HTMLElement, name: string): Promise<Publication> {
    const stream = await devices.take();
    const streamId = randomId();
    const peers = new Map<string, RTCPeerConnection>();
    let sending = { audio: true, video: true };
    let isStopped = false;
    let isTurning = false;
    let loss = 0;
    let sentBefore = 0;
    let lost = 0;

    const preview = screenIn(place, stream);
    preview.muted = true;
    /** Mirrors the front camera, because people are used to seeing themselves in mirrors. */
    const mirror = ([picture] = stream.getVideoTracks()) => {
      preview.style.transform = picture?.getSettings().facingMode === 'environment' ? '' : 'scaleX(-1)';
    };
    mirror();

    function offer(to: string) {
      peers.get(to)?.close();
      const peer = connect(to, streamId);
      peers.set(to, peer);
      for (const track of stream.getTracks()) peer.addTrack(track, stream);
      describe(peer, to, streamId).catch(ignoreClosed);
    }

    const stopListening = onFrame((frame) => {
      if (frame.event === 'line') loss = frame.loss;
      if (frame.event === 'subscribed' && frame.streamId === streamId) offer(frame.from.connectionId);
      if (frame.event !== 'passed') return;
      const word = frame.data as PeerMessage;
      if (word.streamId === streamId) hear(peers.get(frame.from.connectionId), word).catch(ignoreClosed);
    });
    send({ op: 'publish', streamId, name, hasAudio: stream.getAudioTracks().length > 0, hasVideo: true });

    return {
      send(what) {
        sending = what;
        for (const track of stream.getTracks()) track.enabled = what[track.kind as 'audio' | 'video'];
        send({ op: 'update', streamId, hasAudio: what.audio, hasVideo: what.video });
      },
      async cycleCamera() {
        const [before] = stream.getVideoTracks();
        if (!before || isTurning) return;
        isTurning = true;
        const next = await devices.nextCamera(before).finally(() => {
          isTurning = false;
        });
        if (isStopped) return next.stop();
        next.enabled = sending.video;
        stream.removeTrack(before);
        stream.addTrack(next);
        mirror();
        for (const peer of peers.values()) {
          for (const sender of peer.getSenders())
            if (sender.track === before) sender.replaceTrack(next).catch(ignoreClosed);
        }
      },
      async counts() {
        const counts = await countPackets(peers.values());
        const sent = counts.audioPacketsSent + counts.videoPacketsSent;
        lost += loss * (sent - sentBefore);
        sentBefore = sent;
        return { ...counts, videoPacketsLost: counts.videoPacketsLost + Math.round(lost) };
      },
      stop() {
        isStopped = true;
        stopListening();
        send({ op: 'unpublish', streamId });
        for (const peer of peers.values()) peer.close();
        for (const track of stream.getTracks()) track.stop();
        preview.remove();
      },
    };
  }

  function subscribe(streamId: string, place: HTMLElement): Playback {
    let peer: RTCPeerConnection | undefined;
    let screen: HTMLVideoElement | undefined;
    let playing = { audio: true, video: true };

    function show() {
      if (!screen) return;
      screen.muted = !playing.audio;
      screen.style.visibility = playing.video ? 'visible' : 'hidden';
    }

    async function answer(to: string, word: PeerMessage) {
      peer?.close();
      peer = connect(to, streamId);
      peer.ontrack = ({ streams: [stream] }) => {
        // Sound and picture arrive one after the other, but in the same stream.
        if (!stream || screen?.srcObject === stream) return;
        screen?.remove();
        screen = screenIn(place, stream);
        show();
      };
      await hear(peer, word);
      await describe(peer, to, streamId);
    }

    const stopListening = onFrame((frame) => {
      if (frame.event !== 'passed') return;
      const word = frame.data as PeerMessage;
      if (word.streamId !== streamId) return;
      (word.description ? answer(frame.from.connectionId, word) : hear(peer, word)).catch(ignoreClosed);
    });
    send({ op: 'subscribe', streamId });

    return {
      play(what) {
        playing = what;
        show();
      },
      stop() {
        stopListening();
        peer?.close();
        screen?.remove();
      },
    };
  }

  return { publish, subscribe };
}
