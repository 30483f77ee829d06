/*
 * Runs a scene through the InstantManager and checks the order in which a battle would hear from
 * it. The process is created first, then given its callbacks and damage results, and started last.
 * Damage effects, callbacks and the end write to one list of notes, whose order is the result of
 * the test.
 */
using GameEngine.SharedData;
using Vantrel.Battle;
using Vantrel.Cutscene;

namespace Vantrel.Tests.Cutscene;

public class InstantTests
{
    [Fact]
    public void ABattleWithoutAWindowGetsEveryResultThenItsCallbacksThenTheEnd()
    {
        using var game = new CutsceneGame("""Controller: {"t": "WaitForFrames", "durationInFrames": 99}""", isInstant: true);
        game.Manager.Reset();
        game.Manager.RegistScript(CutSceneScriptId.Type_Controller, "Quest/None_0000_Controller_00");
        game.Manager.RegistScript(CutSceneScriptId.Type_Camera, "Quest/None_0000_Camera_00");
        var target = game.Actor(CutSceneScriptId.Type_Defender | 1);
        PlayDamageEffect.OnPlayedDamageEffectCallback += (_, isLast, damage) => game.Notes.Add($"{damage} {isLast} {game.Steps}");

        var scene = game.Manager.CreateProcess(CutSceneScriptId.Type_Controller, false);
        scene.OnFinished += thread => game.Notes.Add($"finish {thread.SelfId} {game.Steps}");
        scene
            .FindThread(CutSceneScriptId.Type_Camera)!
            .RegistCallback(CutSceneScriptId.Type_Camera | 20, _ => game.Notes.Add("camera"));
        // The same id under which the target was registered, so this thread's results and callback
        // belong to that actor.
        var thread = scene.FindThread(CutSceneScriptId.Type_Defender | 1)!;
        thread.RegistSharedData(
            SharedDataKey.DamageResultDataList,
            new List<Hit> { new(700), new(50, IsMiss: true), new(-30, IsHeal: true) }
        );
        // The callback is handed the target's object, which is why its name is expected in the
        // notes.
        thread.RegistCallback(7, called => game.Notes.Add(called!.Name));
        game.Manager.RunProcess(scene);
        // RunProcess itself reports nothing; the results wait for the steps.
        Assert.Empty(game.Notes);
        game.Step(5);
        // All three hits come in step 1, each marked as last, and the miss shows 999999 in place
        // of its 50. The end follows in step 2 under the controller's id, which is zero.
        Assert.Equal(["700 True 1", "999999 True 1", "-30 True 1", "camera", target.Name, "finish 0x00000000 2"], game.Notes);
        Assert.Empty(game.Log);
    }

    private sealed record Hit(int Damage, bool IsMiss = false, bool IsHeal = false) : IDamageResultData
    {
        /// <summary>
        /// A miss counts as damage too; HasDamage is false just for a heal.
        /// </summary>
        public bool HasDamage => !IsHeal;
        public bool HasHeal => IsHeal;
        public BattleCharacter Attacker => null!;
        public BattleCharacter Target => null!;
        public EBattleTriggerType BattleType => EBattleTriggerType.Normal;
        public IReadOnlyList<EArtParticleEffectId> ParticleEffectIdList { get; set; } = [];
        public IReadOnlyList<EArtSoundEffectId> SoundEffectIdList { get; set; } = [];
    }
}
