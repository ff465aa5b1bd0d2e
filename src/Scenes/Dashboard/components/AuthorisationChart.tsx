import { useThemeColors } from '@/components/theme';
import type { DashboardAuthorisation } from '@/core/state/mssDashboard';
import { Color } from '@/core/theme';

import { BubbleChart } from '../charts/BubbleChart';
import { DonutChart } from '../charts/DonutChart';

export interface AuthorisationBubble {
  value?: number;
  color: string;
  /** Nothing is left to do. */
  isAllAvailable?: boolean;
}

const MARKER_RADIUS = 4;

/** A column for each entry: what is left to do stands on the axis, a dot under it says that all is done. */
const AuthorisationBubbles = ({ items }: { items: readonly (readonly AuthorisationBubble[])[] }) => (
  <BubbleChart
    data={items.map((column) =>
      column
        .filter(({ value = 0, isAllAvailable }) => isAllAvailable || value > 0)
        .map(({ value = 0, color, isAllAvailable = false }) => ({
          value: isAllAvailable ? MARKER_RADIUS : value,
          color,
          isBelowAxis: isAllAvailable,
        })),
    )}
  />
);

function AuthorisationDonut({
  noShows = 0,
  unauthorised = 0,
  authorised = 0,
}: Partial<DashboardAuthorisation>) {
  const { colors } = useThemeColors();
  const band = { radius: DonutChart.DEFAULT_ARC_RADIUS, width: DonutChart.DEFAULT_ARC_WIDTH };
  const sections = [
    { ...band, value: authorised, color: colors.GREEN },
    { ...band, value: unauthorised, color: colors.ORANGE },
    { ...band, value: noShows, color: Color.red },
  ];
  return <DonutChart data={[{ sections }]} isEmpty={sections.every(({ value }) => value === 0)} />;
}

/** By what the company's service sends. */
export const AuthorisationChart = { New: AuthorisationBubbles, Old: AuthorisationDonut };
