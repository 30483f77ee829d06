/*
 * Owns the home screen's doll and popups, as a service that MenuMain registers. Setting DollObject
 * swaps the doll, while the popups are built at first use and then reused, so callbacks that
 * MainTop puts on them stay until replaced. On unregistering, the doll is destroyed before the
 * cached resources under its tag are removed.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>Holds what the home screen keeps while it is shown, above all the doll that stands there.</summary>
public sealed class MyPageResourcesManager : IService
{
    private const string ResourceTag = "MyPageModel";

    private MissionPopup? mMissionPopup;

    public Widget? MainTopUi { get; set; }
    public PresentPopup PresentPopup => field ??= new PresentPopup();
    public LetterBoxPopup LetterBoxPopup => field ??= new LetterBoxPopup();
    public LimitedMissionPopup limitedMissionPopup => field ??= new LimitedMissionPopup();

    /// <summary>A new doll takes the old one's place and greets.</summary>
    public SceneObject? DollObject
    {
        get;
        // Setting the same doll again does nothing, so it is neither destroyed nor greeted twice.
        // Null just removes the doll.
        set
        {
            if (value == field)
                return;
            ResourceManager.Instance.DestroyObject(field);
            field = value;
            if (value != null)
                Welcome(value);
        }
    }

    public static void CreateDollAsync(int dollId, Action<SceneObject?> callback, bool invisibleLayer)
    {
        // Disposed when the method returns, so the tag is in force for this request and
        // OnUnregisteredByServiceLocator can clear the cache by the same tag.
        using var _ = ResourceManager.Instance.For(ResourceTag);
        ResourceManager.Instance.CreateDollAsync(dollId, callback, GameConfig.AnimatorType.Battle, 0, invisibleLayer);
    }

    public MissionPopup GetMissionPopup() => mMissionPopup ??= new MissionPopup();

    public void Greet() => DollObject?.GetInChildren<Animator>()?.SetTrigger(AnimatorKey.Attack2);

    public void DestroyMyPageDoll() => DollObject = null;

    public void OnUnregisteredByServiceLocator()
    {
        DestroyMyPageDoll();
        ResourceManager.Instance.RemoveAllResourcesCacheByTag(ResourceTag, false);
    }

    private static void Welcome(SceneObject doll)
    {
        doll.Transform.LocalPosition = new Vector3(-3.9f, -1, 16);
        doll.Transform.LocalEulerAngles = new Vector3(5, 355, 5);
        doll.Transform.LocalScale = Vector3.One;
        var animator = doll.GetInChildren<Animator>();
        animator?.SetInteger(AnimatorKey.CurrentState, 1);
        animator?.SetTrigger(AnimatorKey.Attack2);
    }
}
