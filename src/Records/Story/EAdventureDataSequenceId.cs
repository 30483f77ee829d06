namespace Vantrel.Records;

/// <summary>Numbers the scripts that one story has before, in and after its battle.</summary>
public static class EAdventureDataSequenceId
{
    public const int StoryBegin = 0;
    public const int StoryEnd = 1;
    public const int EpisodeEnd = 2;
    public const int ChapterMove = 3;

    public const int WaveBegin = 0;
    public const int WaveEnd = 1;

    public static int Wave(int waveCount, int waveBeginEnd) => 10 * waveCount + 10 + waveBeginEnd;
}
