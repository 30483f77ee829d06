using Vantrel.Assets;
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The pictures, titles and voices of the archive's entries.</summary>
public static class ArchiveUtil
{
    private const int PlainFace = 0;
    private const int SmilingFace = 1;

    public static Sprite? GetIcon(ArchiveType type, int modelId) =>
        type switch
        {
            ArchiveType.DOLL => ResourceManager.Instance.GetDollIcon(modelId),
            ArchiveType.PERSON => ResourceManager.Instance.GetPersonIcon(modelId),
            ArchiveType.DEBRI => ResourceManager.Instance.GetDebriIcon(modelId),
            _ => null,
        };

    /// <summary>The icon in the archive's own frame, which all three kinds have.</summary>
    public static PictureLoad IconOf(int modelId) => done => ResourceManager.Instance.GetArchiveIconAsync(modelId, done);

    public static PictureLoad PictureOf(int characterId, ArchiveIllustId illust) =>
        illust == ArchiveIllustId.Card
            ? done => ResourceManager.Instance.GetDollCardIllustNamePictureAsync(characterId, done)
            : done =>
                ResourceManager.Instance.CreateCharacterTextureAsync(
                    characterId,
                    0,
                    illust == ArchiveIllustId.Smile ? SmilingFace : PlainFace,
                    done
                );

    /// <summary>None for a row that the texts do not have.</summary>
    public static string? SetProfileTitleTxt(int type, int profileId)
    {
        Enum? key = (ProfileType)type switch
        {
            ProfileType.Doll => (ArchiveDollProfileLocalizeKey)profileId,
            ProfileType.Person => (ArchivePersonProfileLocalizeKey)profileId,
            ProfileType.Enemy => (ArchiveEnemyProfileLocalizeKey)profileId,
            _ => null,
        };
        // The last member of each enumeration only counts the others.
        if (key == null || profileId < 0 || profileId >= Enum.GetValues(key.GetType()).Length - 1)
            return null;
        return DisplayText.Of(key);
    }

    public static List<ArchiveIcon> SearchNewIconList(IEnumerable<ArchiveIcon> icons) =>
        [.. icons.Where(icon => icon.ArchiveVisitedFlg == 0)];

    /// <summary>Nobody talks over anybody else here.</summary>
    public static void PlayVoice(int characterId, int voiceId)
    {
        StopVoices();
        ServiceLocator.Require<SoundManager>().PlayVoice(characterId, voiceId, VoiceType.Common);
    }

    public static void StopVoices() => ServiceLocator.Require<SoundManager>().StopAllVoice();
}
