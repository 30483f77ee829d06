/*
 * Turns the callbacks of one quest battle into lines of text for a write delegate. Actions are
 * written as they are queued or triggered, while HP, effects and random draws go through
 * WriteChanges, which compares them with what it last saw and writes the differences. That happens
 * when the battle loop has no commands left, and on entering the loop or an end state. Follow has
 * to come before the characters are created, because their skills, bursts and escapes are hooked
 * up at that moment.
 */
using Vantrel.Battle;
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Quest;
using Vantrel.Battle.Quest.ActionCommand;
using Vantrel.Records;
using EStateType = Vantrel.Battle.BattleManager.EStateType;

namespace Vantrel.Tests.Battle;

/// <summary>
/// Writes down what the rules of a battle decide. Outcomes are read only when an action is over, so the log is the same however
/// its scenes are played.
/// </summary>
public sealed class BattleLog
{
    // Some effects share their number with a marker of the enumeration.
    private static readonly Dictionary<EArtEffectId, string> sEffectNames = Enum.GetNames<EArtEffectId>()
        .OrderBy(name => name.Contains('_') || name.EndsWith("Category"))
        .DistinctBy(Enum.Parse<EArtEffectId>)
        .ToDictionary(Enum.Parse<EArtEffectId>);

    private readonly QuestBattleManager mBattle;
    private readonly Action<string> mWrite;
    private readonly CountingRng mRandom;
    /// <summary>
    /// The last state seen of each character; one without an entry is new and gets a line with its
    /// full HP. Effects are kept as text, so the tuples compare by value.
    /// </summary>
    private readonly Dictionary<BattleCharacter, (int Hp, string Effects)> mKnown = [];
    private (int Count, int Seed) mKnownDraws;

    /// <summary>
    /// Nobody holds the new object; the callbacks it subscribes to keep it alive.
    /// </summary>
    private BattleLog(QuestBattleManager battle, int seed, Action<string> write)
    {
        mBattle = battle;
        mWrite = write;
        mRandom = new CountingRng(seed);
        // Replaces the battle's generator with one that starts from the given seed, so draws made
        // earlier would be missing from the count.
        battle.RulesRandom = mRandom;
        ServiceLocator.Require<ActionCommandManager>().OnEnterCommandListCallback += OnCommandQueued;
        battle.OnCharacterCreatedCallback += OnCharacterCreated;
        battle.OnBeginWaveCallback += () => write($"wave {battle.WaveCount + 1}");
        battle.OnStateTypeChangedCallback += OnStateTypeChanged;
        battle.OnUpdateCallback += OnUpdate;
    }

    /// <summary>Follows a battle that has drawn nothing yet, and gives it its seed.</summary>
    public static void Follow(QuestBattleManager battle, int seed, Action<string> write) =>
        _ = new BattleLog(battle, seed, write);

    /// <summary>
    /// The SubId tells characters of the same name apart.
    /// </summary>
    private static string NameOf(BattleCharacter character) => $"{character.Name}#{character._CharacterId.SubId}";

    /// <summary>
    /// Gives text such as "Poison:2 stunned". The remaining time is part of it, so a mere countdown
    /// counts as a change in WriteChanges. Stun comes from its own component, which a character may
    /// lack.
    /// </summary>
    private static string EffectsOf(BattleCharacter character) =>
        string.Join(
            " ",
            character
                .GetComponent<QuestStatusComponent>()
                .LimitedInfoList.Select(info => $"{sEffectNames[info.StatusEffect.ArtEffectId]}:{info.EnableTime}")
                .Concat(character.FindComponent<StunnableComponent>() is { IsStun: true } ? ["stunned"] : [])
        );

    /// <summary>
    /// A character without one of these components is simply not followed for it, hence the
    /// null-conditional subscriptions.
    /// </summary>
    private void OnCharacterCreated(BattleCharacter character)
    {
        character
            .FindComponent<SkillComponent>()
            ?.OnTriggeredCallback += (skills, index) => mWrite($"  {NameOf(character)} uses {skills.GetSkill(index)!.Name}");
        character
            .FindComponent<BurstComponent>()
            ?.OnTriggeredCallback += burst => mWrite($"  {NameOf(character)} bursts: {burst.BurstAttackName}");
        character
            .FindComponent<EscapeableComponent>()
            ?.OnEscapeStateChangedCallback += _ => mWrite($"    {NameOf(character)} flees");
    }

    /// <summary>
    /// Runs when a command enters the list, before its outcome is read, so an action's line stands
    /// above the HP changes it causes. A chain gives one line per link, with "synchro" in place of
    /// the attack type where that applies.
    /// </summary>
    private void OnCommandQueued(Command command)
    {
        if (command is Command_NormalAttack attack)
            mWrite($"  {NameOf(attack.Attacker)} attacks {NameOf(attack.Defender)}");
        if (command is Command_Protect cover)
            mWrite($"  {NameOf(cover._InitialData.Attacker)} covers");
        if (command is not Command_NormalAttack_List chain)
            return;
        foreach (var link in chain._InitialData.AttackInformationList)
            mWrite(
                $"  {NameOf(link.Attacker)} attacks {NameOf(link.Defender)} ({(link.IsSynchro ? "synchro" : link.AttackType)})"
            );
    }

    private void OnStateTypeChanged(EStateType state)
    {
        if (state is not (EStateType.BattleLoop or EStateType.BattleClear or EStateType.BattleFailed))
            return;
        // Open changes are written first, so that they stand under the turn that caused them and
        // not under the next heading.
        WriteChanges();
        mWrite(
            state switch
            {
                EStateType.BattleClear => $"cleared with {mBattle.ChestCount} chests",
                EStateType.BattleFailed => "defeated",
                _ => PhaseProvider_Quest.Instance.IsPlayerPhase ? $"turn {mBattle.Turn}" : "enemies",
            }
        );
    }

    /// <summary>
    /// May run on any number of frames, since WriteChanges is silent without a difference. Waiting
    /// for an empty command list keeps half-shown hits out: damage shown in three parts becomes one
    /// line.
    /// </summary>
    private void OnUpdate()
    {
        if (
            mBattle.CurrentStateType == EStateType.BattleLoop
            && ServiceLocator.Require<ActionCommandManager>().IsCommandListEmpty
        )
            WriteChanges();
    }

    /// <summary>
    /// Dolls come before enemies, in list order, which keeps the order of the lines stable.
    /// </summary>
    private void WriteChanges()
    {
        foreach (var character in mBattle.Dolls.Concat(mBattle.Enemies))
        {
            (int Hp, string Effects) now = (character.GetComponent<DamageableComponent>().Hp, EffectsOf(character));
            if (!mKnown.TryGetValue(character, out var before))
                mWrite($"    {NameOf(character)} has {now.Hp} HP");
            else if (now != before)
            {
                // A drop from 500 to 380 gives "-120 = 380" and then the effects. If just the
                // effects change, the difference reads "+0". At 0 HP "falls" replaces the effects,
                // and TrimEnd drops the blank left by an empty state.
                string state = now.Hp == 0 ? "falls" : now.Effects;
                mWrite($"    {NameOf(character)} {now.Hp - before.Hp:+0;-0} = {now.Hp} {state}".TrimEnd());
            }
            mKnown[character] = now;
        }
        // Two sources are watched, the counted generator and the battle's own RandomSeed, so two
        // logs part as soon as their draws do, even while the HP still agree.
        var draws = (mRandom.Count, mBattle.RandomSeed.Seed);
        if (draws != mKnownDraws)
            mWrite($"    draws {draws.Count}, {draws.Seed:X8}");
        mKnownDraws = draws;
    }

    /// <summary>
    /// Counts a draw and passes it on unchanged, so a logged battle runs like one with a plain Rng
    /// of the same seed.
    /// </summary>
    private sealed class CountingRng(int seed) : Rng(seed)
    {
        public int Count { get; private set; }

        public override int Int(int a, int b)
        {
            Count++;
            return base.Int(a, b);
        }

        public override float Float(float a, float b)
        {
            Count++;
            return base.Float(a, b);
        }
    }
}
