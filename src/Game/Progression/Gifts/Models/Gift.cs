using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>
/// A day's gifts for videos, as last reported by the services. The countdowns run here between two answers, but are never stored,
/// so that changing the computer's clock has no effect.
/// </summary>
public sealed class Gift
{
    private readonly List<GiftItem> m_Items = [];
    private int m_ResetSecondsData;
    private long m_DataFetchTime;

    public IReadOnlyList<GiftItem> Items => m_Items;

    /// <summary>The next gift, or null if all were taken.</summary>
    public GiftItem? Next => m_Items.Find(item => !item.Done);

    /// <summary>The index of the next gift.</summary>
    public int? NextIndex => Next is { } next ? m_Items.IndexOf(next) : null;

    /// <summary>Seconds until the gifts start again; also 0 before the first one was taken.</summary>
    public int ResetSeconds => Left(m_ResetSecondsData);

    /// <summary>Whether the services have new gifts by now.</summary>
    public bool IsOver => m_ResetSecondsData > 0 && ResetSeconds == 0;

    /// <summary>A video was watched but its gift never arrived, so the next gift needs no video.</summary>
    public bool IsWatched { get; internal set; }

    internal void ParseGiftResult(HandleRewardedGiftsReply reply)
    {
        m_DataFetchTime = OnlineServicePF.ServerTimeSecondsSinceEpoch;
        (m_ResetSecondsData, IsWatched) = (reply.ResetSeconds, reply.IsWatched);
        m_Items.Clear();
        m_Items.AddRange(reply.Gifts.Select(gift => new GiftItem(this, gift.Done == 1, gift.Reward, gift.RemainingSeconds)));
    }

    private int Left(int seconds) =>
        (int)Math.Max(0, seconds - Math.Max(0, OnlineServicePF.ServerTimeSecondsSinceEpoch - m_DataFetchTime));

    /// <param name="seconds">The waiting time in seconds when the services reported it.</param>
    public sealed class GiftItem(Gift gift, bool isDone, int reward, int seconds)
    {
        public bool Done => isDone;

        public int Reward => reward;

        /// <summary>The countdown only runs for the next gift; the others keep their full time.</summary>
        public int RemainingSeconds => gift.Next == this ? gift.Left(seconds) : seconds;
    }
}
