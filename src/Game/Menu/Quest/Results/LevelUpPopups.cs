/*
 * Shows a new rank of the player, or a new level or friendship level of a doll, as one popup of
 * the quest's result. Show in the base class calls SetView, where each popup fills in its own
 * texts and ends in Present, dolls by way of PresentDoll; that sets both numbers and starts the
 * animation. Each reads the first or last entry of a level-up list, so it needs a list that is not
 * empty. The player's avatar is built and photographed asynchronously, so its pictures may be
 * ready only after the popup has opened, or has gone.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>Somebody in the spotlight, with an old number and a new one. Any tap closes it.</summary>
public abstract class LevelUpPopup(string symbol) : AbstractQuestResultPopup(symbol)
{
    private const int EndFrame = 15;

    /// <summary>The picture, and two that fly out of it.</summary>
    protected IEnumerable<FrameImage> Figures =>
        Enumerable.Range(0, 3).Select(index => mcPopupWin.Bind<FrameImage>($"mcAvatarAnime{index}"));

    protected void Present(int before, int after)
    {
        mcPopupWin.SetNumber("mcTitle/txtRankOld", before);
        mcPopupWin.SetNumber("mcTitle/txtRankNew", after);
        // ClosePopup ignores taps in the first three frames after Show, so the tap that closed the
        // popup before does not close this one too.
        mcPopupWin.BindButton("Area_Touch", SystemSound.Tap, ClosePopup);
        mcPopupWin.PlayAnimation(0, EndFrame);
    }

    protected void PresentDoll(CardResultData card, int before, int after, int? voice)
    {
        foreach (var figure in Figures)
            figure.ShowPicture(done => ResourceManager.Instance.GetDollCardIllustNamePictureAsync(card.Id, done));
        // Null leaves the doll silent, as for friendship levels without a voice of their own.
        if (voice != null)
            ServiceLocator.Require<SoundManager>().PlayVoice(card.Id, voice.Value, VoiceType.Common);
        Present(before, after);
    }
}

/// <summary>The player's new rank and AP, beside his avatar.</summary>
public class UserRankUpPopup(UserResultData user, string symbol = "mcPopupRankUp") : LevelUpPopup(symbol)
{
    public UserRankUpPopup(string symbol)
        : this(new UserResultData(), symbol) { }

    private const int PictureId = 1;

    private static readonly Vector2 sPictureSize = new(512);

    private readonly ThumbnailRenderTexture mThumbnailRendertexture = new(sPictureSize)
    {
        mTextureSize = sPictureSize,
        mCameraLocalPosition = new(0, 1.25f, 4.5f),
    };

    /// <summary>
    /// Set once the popup is destroyed, for callbacks of the avatar and its picture that come
    /// later.
    /// </summary>
    private bool mIsGone;

    protected override void SetView()
    {
        var first = user.UserLevelUpInfoList[0];
        var last = user.UserLevelUpInfoList[^1];
        // An entry holds the AP before and after its level, so with 20 to 21 and then 21 to 22 the
        // text says 20 to 22.
        mcPopupWin.SetText("mc03Txt/txtRank05", $"APの最大値が{first.MaxAp}から{last.MaxApAfter}に上がりました！！");
        var worn = user.CommonViewDressedAvatarItem;
        var parts = new AvatarPartsInfo(worn.HairPartsId, worn.FacePartsId, worn.TopsId, worn.BottomsId, 0);
        ResourceManager.Instance.CreateAvatarAsync(parts, Photograph, GameConfig.AnimatorType.Battle, 0);
        Present(user.Level, last.Level);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        mIsGone = true;
        mThumbnailRendertexture.AllDeleteResourceInfo();
    }

    private void Photograph(SceneObject? avatar)
    {
        if (avatar == null)
            return;
        // The avatar is only a model for the picture and must not appear in the scene.
        avatar.SetActive(false);
        if (mIsGone)
            ResourceManager.Instance.DestroyGameObject(avatar);
        else
            mThumbnailRendertexture.AddResourceInfoAsync(
                PictureId,
                avatar,
                () =>
                {
                    // The picture has been taken, so the avatar goes, whether or not the popup is
                    // still there.
                    ResourceManager.Instance.DestroyGameObject(avatar);
                    if (mIsGone)
                        return;
                    // The three figures share one texture, so just the first widget is set to
                    // release it.
                    foreach (var (index, figure) in Figures.Index())
                        figure.AddChild(
                            new TextureWidget(mThumbnailRendertexture.GetTexture(PictureId), isAutoRelease: index == 0)
                        );
                }
            );
    }
}

/// <summary>A doll's new level and values.</summary>
public class DollLevelUpPopup(CardResultData card, string symbol = "mcPopupLevelUp") : LevelUpPopup(symbol)
{
    public DollLevelUpPopup(string symbol)
        : this(new CardResultData(), symbol) { }

    protected override void SetView()
    {
        // The first entry is the state before the gain. With Hp 100, 110 and 125, txtHp shows 125
        // and Txt_StatusUp00 shows +25.
        var before = card.CardLevelUpInfoList[0];
        var after = card.CardLevelUpInfoList[^1];
        (string Name, int Before, int After)[] values =
        [
            ("Hp", before.Hp, after.Hp),
            ("Atk", before.Atk, after.Atk),
            ("Def", before.Def, after.Def),
        ];
        foreach (var (index, value) in values.Index())
        {
            mcPopupWin.SetNumber($"mc04Txt/txt{value.Name}", value.After);
            mcPopupWin.SetText($"mc04Txt/Txt_StatusUp{index:D2}", $"+{value.After - value.Before}");
        }
        mcPopupWin.SetText("mc04Txt/txtLevel04", $"{card.Name}のレベルがあがりました");
        PresentDoll(card, card.Level, after.Level, ResultSound.LevelUpVoice);
    }
}

/// <summary>A doll's new level of friendship, and what it opens.</summary>
public class FriendshipUpPopup(CardResultData card, string symbol = "mcPopupFriendshipUp") : LevelUpPopup(symbol)
{
    public FriendshipUpPopup(string symbol)
        : this(new CardResultData(), symbol) { }

    protected override void SetView()
    {
        // This list has no entry for the old level, which is taken from card.Friendship instead.
        int level = card.FriendshipLevelUpInfoList[^1].Level;
        (int? Voice, string? Text) opened = level switch
        {
            2 => (ResultSound.FirstFriendshipVoice, "タクティクスが解放可能になりました！"),
            3 => (ResultSound.SecondFriendshipVoice, "フィルム装備枠+1が解放可能になりました！"),
            _ => (null, null),
        };
        mcPopupWin.SetText("mc05Txt/txtMessage2", $"{card.Name}のピノストーリーが解放されました！");
        // Levels other than 2 and 3 leave the symbol's own text as it is.
        if (opened.Text != null)
            mcPopupWin.SetText("mc05Txt/txtCloseness04", opened.Text);
        PresentDoll(card, card.Friendship, level, opened.Voice);
    }
}
