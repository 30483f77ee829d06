/*
 * Derives grade, picture frame and limit break state from a doll's record, and plays her voice
 * lines by the numbers in GrowthVoice.
 */
using System.Globalization;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>What the growth screens read out of a doll's record.</summary>
internal static class GrowingDoll
{
    private const int FramesOfAStage = 4;

    extension(EnhanceCommonInfo doll)
    {
        public int RarityCode => int.Parse(doll.Rarity, CultureInfo.InvariantCulture);

        public int Grade => doll.RarityCode / 10;

        // Each awakening stage has four frames, one per grade from 1. Rarity "30" at stage 1 gives
        // 3 - 1 + 4 * 1 = 6.
        public int RarityFrame => doll.Grade - 1 + FramesOfAStage * EditUtil.AwakeStage(doll.AwakeCount);

        public bool HasAllLimitBreaks => doll.LimitBreakCount >= LevelCaps.MostLimitBreaks;

        public void Say(GrowthVoice line) =>
            ServiceLocator.Require<SoundManager>().PlayVoice(doll.DollId, (int)line, VoiceType.Common);
    }
}

/// <summary>The cues of a doll's common voice.</summary>
internal enum GrowthVoice
{
    Picked = 1,
    LevelUp = 33,
    LastLevel = 34,
    Awakened = 39,
    LimitBreak = 40,
    LastLimitBreak = 41,
}
