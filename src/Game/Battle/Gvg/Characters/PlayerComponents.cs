using Vantrel.Assets;
using Vantrel.Battle.Gvg.ActionCommand;
using Vantrel.Media;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>A player's counters, and how he circles about his place.</summary>
public class BasicInformationComponent_Player(BattleCharacter player) : BasicInformationComponent(player)
{
    /// <summary>Raised by every update.</summary>
    public Action<BasicInformationComponent_Player>? OnInformationChangedCallback;

    /// <summary>In each frame.</summary>
    public float IdleTimeMoveDeltaRadian { get; private set; }

    public int AttackedCount { get; private set; }
    public int KilledCount { get; private set; }
    public int ShootedCount { get; private set; }

    public void InitializeProperty()
    {
        var times = GvgConfig.IdleTimeCharacterMovingLoopTime;
        int slot = GetComponent<FormationComponent>()._FormationId.Index;
        IdleTimeMoveDeltaRadian = MathF.Tau / App.Clock.TargetFps / times[slot % times.Length];
    }

    public void UpdatePlayerInformation(int attackedCount, int killedCount, int shootedCount)
    {
        (AttackedCount, KilledCount, ShootedCount) = (attackedCount, killedCount, shootedCount);
        OnInformationChangedCallback?.Invoke(this);
    }
}

/// <summary>The points that a player has earned.</summary>
public class ScoreComponent(BattleCharacter player) : BattleCharacterComponent(player), INullComponent
{
    public Action<ScoreComponent>? OnScoreChangedCallback;

    public int Score
    {
        get;
        set
        {
            if (value == field)
                return;
            field = value;
            OnScoreChangedCallback?.Invoke(this);
        }
    }

    public static BattleCharacterComponent Null(BattleCharacter character) => new Private_Null(character);

    private sealed class Private_Null(BattleCharacter character) : ScoreComponent(character)
    {
        public override bool IsNull => true;
    }
}

/// <summary>Whether a person is playing, or the server for him.</summary>
public class GvgPlayerTypeComponent(BattleCharacter player, EGvgPlayerType type) : BattleCharacterComponent(player)
{
    public Action<EGvgPlayerType>? OnPlayerTypeChangedCallback;

    public EGvgPlayerType PlayerType { get; private set; } = type;

    public void UpdatePlayerType(EGvgPlayerType newType)
    {
        if (newType == PlayerType)
            return;
        PlayerType = newType;
        OnPlayerTypeChangedCallback?.Invoke(newType);
    }
}

/// <summary>Starts the chain that the player has planned in a duel.</summary>
public class NormalAttackTriggerComponent_Gvg(BattleCharacter player) : NormalAttackTriggerComponent(player)
{
    /// <summary>The last chain.</summary>
    public NormalAttackData? _NormalAttackData { get; private set; }

    protected override void OnTriggered(TriggerParameter parameter)
    {
        _NormalAttackData = ((Parameter)parameter).AttackData;
        var planned = _NormalAttackData.InformationList;
        var attacks = planned.ConvertAll(NormalAttackInformation2.Of);
        ServiceLocator.Require<DuelTeamProviderBase>().GetTeam(attacks[0].Defender).BeingAttacked();
        GvgBattleManager.Commands.GenerateCommand(
            new Command_NormalAttack_List_GvgDuel.InitialData(attacks, DriveEffectCutinIdUtility.CreateId(planned)),
            true
        );
    }

    /// <summary>The planned attacks.</summary>
    public class Parameter(NormalAttackData attackData) : TriggerParameter
    {
        public NormalAttackData AttackData => attackData;
    }
}

/// <summary>A portrait of a player, drawn from his own model.</summary>
public class Player3dThumbSpriteComponent : BattleCharacterComponent
{
    public Player3dThumbSpriteComponent(BattleCharacter player, Action? onFinished)
        : base(player)
    {
        var feeder = player.gameObject!.Get<CharacterAnimatorController>();
        bool wasFeeding = feeder?.IsEnableToChangeParameter ?? false;
        feeder?.ResetParameter();
        feeder?.IsEnableToChangeParameter = false;

        // Lists know their portraits by user ids, and none of those is negative.
        int key = int.MinValue + (ushort)player._CharacterId.Id;
        Player3dThumb = ServiceLocator
            .Require<ThumbnailRenderer>()
            .CreateSprite(key, player.gameObject, ThumbnailRenderer.Type.Icon, Finish, _ => { }, _ => player.SetVisible(false));

        void Finish()
        {
            player.SetVisible(true);
            feeder?.IsEnableToChangeParameter = wasFeeding;
            onFinished?.Invoke();
        }
    }

    public Sprite? Player3dThumb { get; private set; }

    protected override void OnDestroy()
    {
        ResourceManager.Instance.UnloadSimpleObject(Player3dThumb);
        Player3dThumb = null;
    }
}

/// <summary>While the local player attacks, another one fades the nearer he stands to the camera.</summary>
public class ModelAlphaDisplayComponent : BattleCharacterComponent
{
    private const float LeastAlpha = 0.1f,
        NearSquared = 10,
        FarSquared = 400;

    private readonly BattleManager mBattle = BattleManager.Instance;
    private float mLastTargetAlpha = 1;

    public ModelAlphaDisplayComponent(BattleCharacter player)
        : base(player) => GvgBattleManager.Timers.RegisterUpdate(Update, EUpdateFrequency.Frequency_10);

    public RecordableObject<bool> IsEnable { get; } = new(true);

    private bool IsFading =>
        IsEnable.Value
        && mBattle.CurrentStateType is BattleManager.EStateType.BattleLoop or BattleManager.EStateType.CoreAttack
        && mBattle.LocalPlayer!.GetComponent<GvgLocalPlayerAttackingTargetComponent>().AttackingTarget is { } target
        && target != _BattleCharacter;

    protected override void OnDestroy() => GvgBattleManager.Timers.UnregisterUpdate(Update);

    private void Update()
    {
        float alpha = IsFading
            ? AlphaAt(Vector3.DistanceSquared(_BattleCharacter.transform!.Position, Camera.Main!.Transform.Position))
            : 1;
        if (alpha == mLastTargetAlpha)
            return;
        mLastTargetAlpha = alpha;

        // What is see-through costs more to draw, so he is solid whenever he can be.
        if (_BattleCharacter.gameObject!.GetInChildren<SkinnedMeshRenderer>() is { } renderer)
            Common.CommonUtility.Instance.SetBlendModeForCharacter(
                renderer,
                alpha < 1 ? Material.Transparent : Material.Opaque,
                alpha
            );
    }

    private static float AlphaAt(float distanceSquared) =>
        distanceSquared >= FarSquared
            ? 1
            : LeastAlpha + (1 - LeastAlpha) * Math.Max(distanceSquared - NearSquared, 0) / (FarSquared - NearSquared);
}
