import { useEffect, useRef } from 'react';
import { video } from '../Platform/video/client';
import type { CameraProps, PacketCounts } from '../Platform/video/client.types';
import { CameraView } from '../Platform/video/views';

/** Packets that get lost while a call is starting say nothing about the quality of the connection. */
const SETTLING_MILLISECONDS = 30_000;
const REPORT_MILLISECONDS = 5000;

/** The member's own camera and microphone. Reports how many packets get lost. */
export function PublisherView(props: Omit<CameraProps, 'onAudioNetworkUpdate' | 'onVideoNetworkUpdate'>) {
  const counts = useRef<PacketCounts>({
    audioPacketsSent: 0,
    audioPacketsLost: 0,
    videoPacketsSent: 0,
    videoPacketsLost: 0,
  });
  const keep = (news: Partial<PacketCounts>) => {
    counts.current = { ...counts.current, ...news };
  };

  useEffect(() => {
    const updateStats = () => video.reportPublisherStats(counts.current);
    let timer = setInterval(function waitToStabiliseCall() {
      updateStats();
      clearInterval(timer);
      timer = setInterval(updateStats, REPORT_MILLISECONDS);
    }, SETTLING_MILLISECONDS);
    return () => clearInterval(timer);
  }, []);

  return <CameraView {...props} onAudioNetworkUpdate={keep} onVideoNetworkUpdate={keep} />;
}
