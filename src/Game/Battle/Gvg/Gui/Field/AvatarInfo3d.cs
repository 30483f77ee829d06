using System.Diagnostics.CodeAnalysis;
using Vantrel.Gui;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>The name over a player's head.</summary>
public class AvatarInfo3d : FrameImage
{
    private const string UserName = "mcUserNameText/txtUserName";
    private const float PlateTop = -23;
    private const float PlateHeight = 18;

    private static readonly int sBoneKey = HashCodeUtility.GetHashCode("HeadUp");

    private Transform mTargetTransform;
    private Renderer? mRenderer;

    public AvatarInfo3d(string path, BattleCharacter player)
        : base(path) => InitData(player);

    public BattleCharacter Target { get; private set; }

    /// <summary>What the name covers, around the point over the head.</summary>
    public Area Plate
    {
        get
        {
            float width = Bind<TextField>(UserName).BoundsRect.Width;
            return new Area(-width / 2, PlateTop, width, PlateHeight);
        }
    }

    /// <summary>
    /// A scene of the local player has the camera, and bystanders' names would lie over the faces that it shows. Tactics of
    /// others free the camera too, but leave it where it is.
    /// </summary>
    private static bool IsCloseUp => Match.CurrentStateType == EStateType.BattleLoop && Match.GvgCamera.IsFree && Own.IsBusy();

    [MemberNotNull(nameof(Target), nameof(mTargetTransform))]
    public void InitData(BattleCharacter player)
    {
        Target = player;
        mTargetTransform = player.Bone(sBoneKey);
        mRenderer = player.Body.GetInChildren<Renderer>(true);
        SetText(UserName, player.Name);
        Update();
    }

    public void Update()
    {
        IsVisible =
            IsEnableForState(Match.CurrentStateType)
            && !IsCloseUp
            && Target.gameObject is { ActiveSelf: true }
            && Target.IsVisible
            && mRenderer?.Enabled != false;
        if (!IsVisible)
            return;
        this.PlaceOver(mTargetTransform.Position);
        this.ScaleByDistance(mTargetTransform.Position);
    }

    protected virtual bool IsEnableForState(EStateType state) => state is EStateType.BattleLoop or EStateType.BurstBattleResult;
}

/// <summary>That of an opponent also marks the target, and stays in a duel against him.</summary>
public class OpponentAvatarInfo3d(string path, BattleCharacter player) : AvatarInfo3d(path, player)
{
    public void SetTargetMarkVisible(bool isVisible) => SetVisible("mcTarget", isVisible);

    protected override bool IsEnableForState(EStateType state) =>
        base.IsEnableForState(state) || state.IsAnyOf(EStateType.Duel) && Target == DuelData.DuelTarget;
}
