/*
 * Tests what a battle character keeps together: its components, its model, its place in the
 * formation and the camera that a battle borrows. Most tests take a doll or the player from a
 * BattleGame and work on it directly, without running further frames. Small components nested here
 * count or log the calls they receive, so that the tests can compare them.
 */
using Vantrel.Battle;
using Vantrel.Records;

namespace Vantrel.Tests.Battle;

public class CharacterTests
{
    /// <summary>
    /// The common base of First and Second. Because they share it, one can replace the other
    /// although their own classes differ.
    /// </summary>
    private class Part(BattleCharacter character) : BattleCharacterComponent(character)
    {
        public int Destroyed;

        protected override void OnDestroy() => Destroyed++;
    }

    private sealed class First(BattleCharacter character) : Part(character);

    private sealed class Second(BattleCharacter character) : Part(character);

    [Fact]
    public void AComponentIsFoundByItsClassesAndGivesWayToAnother()
    {
        using var battle = new BattleGame();
        var doll = battle.Dolls[0];
        var first = new First(doll);
        var second = new Second(doll);
        doll.AddOrReplaceComponent(first);
        Assert.Same(first, doll.GetComponent<First>());
        Assert.Same(first, doll.GetComponent<Part>());
        doll.AddOrReplaceComponent(second);
        Assert.Same(second, doll.GetComponent<Part>());
        // FindComponent gives null for what is not there, while GetComponent may give a null
        // object, so only the former can show that First is gone.
        Assert.Null(doll.FindComponent<First>());
        battle.Manager.DestroyBattleCharacter(doll);
        // Read after the doll is destroyed, so each component must have been ended exactly once by
        // then: neither forgotten when replaced nor ended again with the doll.
        Assert.Equal((1, 1), (first.Destroyed, second.Destroyed));
    }

    [Fact]
    public void AMissingComponentIsStoodInForByOneThatDoesNothing()
    {
        using var battle = new BattleGame();
        BattleCharacter player = battle.Manager.OwnPlayer;
        // The player has no such component, so the write goes to a null object and is dropped: 7
        // is set here, and 0 is read below.
        player.GetComponent<DamageableComponent>().Hp = 7;
        player.GetComponent<BattleScoreComponent>().Score = 7;
        player.GetComponent<BurstComponent>().Trigger(null, RandomValue.Create(1));
        Assert.True(player.GetComponent<DamageableComponent>() is { IsNull: true, Hp: 0 });
        Assert.Equal(0, player.GetComponent<BattleScoreComponent>().Score);
        Assert.False(player.GetComponent<CharacterEnableComponent>().IsEnable);
        Assert.Equal(0, player.GetComponent<StatusComponent>().GetEffectedParameter().GoodBadParameter.GutsCount);
        // Not every class has a null object. For these two GetComponent gives null, so callers
        // have to check.
        Assert.Null(player.GetComponent<DriveComponent>());
        Assert.Null(player.GetComponent<SkillComponent_Doll>());
    }

    [Fact]
    public void AModelLeadsBackToItsCharacterAndCanBeHiddenAndChanged()
    {
        using var battle = new BattleGame();
        var doll = battle.Dolls[2];
        var old = doll.gameObject!;
        Assert.Equal("BattleCharacter_0_0_3", old.Name);
        Assert.Same(doll, old.Get<BattleCharacterReferenceBehaviour>()!._BattleCharacter);
        int told = 0;
        // Counts each switch of the model, so off and on again make 2.
        doll.OnGameObjectActiveChangedCallback += _ => told++;
        old.SetActive(false);
        old.SetActive(true);
        Assert.Equal(2, told);
        // Hiding works through the layer and not by switching the model off, which is why the
        // layer is compared along with the flag.
        doll.SetVisible(false);
        Assert.Equal((false, Layers.Invisible), (doll.IsVisible, old.Layer));
        doll.SetVisible(true);
        Assert.Equal((true, Layers.Default), (doll.IsVisible, old.Layer));

        old.Transform.SetParent(new SceneObject("stand").Transform);
        old.Transform.LocalPosition = new Vector3(1, 2, 3);
        // The new model takes over the parent and the local position, and the old one is left
        // without a parent.
        doll.ChangeGameObject(new SceneObject("other"));
        Assert.Equal("/stand/other", doll.gameObject!.ToString());
        Assert.Equal((new Vector3(1, 2, 3), null), (doll.transform!.LocalPosition, old.Transform.Parent));
    }

    [Fact]
    public void EveryoneInTheSampleFightHasAModelThatCanMove()
    {
        var content = new ContentLibrary(typeof(GameManager).Assembly);
        content.Add(ContentPack.ReadFolder(Path.Combine(AppContext.BaseDirectory, "content")));
        using var game = new TestGame(new Platform { Content = content });
        // Here the battle gets real models from the content folder, which the animator states and
        // the renderer below need.
        using var battle = new BattleGame(BattleGame.SetUp(BattleGame.Story), game, new() { Models = new BattleModels() });
        Assert.All(
            battle.Dolls.Concat(battle.Enemies),
            character =>
            {
                Assert.Equal(ECharacterIdleAnimationState.Idle, character.CurrentAnimatorIdleState);
                character.CurrentAnimatorIdleState = ECharacterIdleAnimationState.Tired;
                character.CurrentAnimatorState = ECharacterAnimationState.SkillAttack;
                Assert.Equal(ECharacterIdleAnimationState.Tired, character.CurrentAnimatorIdleState);
                Assert.Equal(ECharacterAnimationState.SkillAttack, character.CurrentAnimatorState);
                character.CanUpdateWhenOffscreen = true;
                Assert.True(character.gameObject!.GetInChildren<SkinnedMeshRenderer>()!.UpdatesOffScreen);
            }
        );
    }

    [Fact]
    public void TheCameraIsGivenBackAfterTheBattle()
    {
        SceneObject camera;
        using (var game = new TestGame())
        {
            RootScene.Build();
            // Taken before the battle starts, because the battle renames the camera and the same
            // object must be recognized afterwards.
            camera = Camera.Main!.Object;
            using (var battle = new BattleGame(BattleGame.SetUp(BattleGame.Story), game))
            {
                Assert.Equal("BattleCharacter_1_15_254_MainCamera", camera.Name);
                // The hardest case: the camera hangs on a doll when the battle ends, and would be
                // lost with her if it were not taken off first.
                camera.Transform.SetParent(battle.Dolls[0].transform);
            }
            // The game outlives the battle and runs one more frame, so the camera must still be
            // alive after that too.
            game.Step();
            Assert.Equal("/GameManager/MainCamera", camera.ToString());
            Assert.True(camera.IsAlive);
        }
    }

    [Fact]
    public void APlaceInTheFormationIsToldAndAMoveBetweenRowsCarriedOut()
    {
        using var battle = new BattleGame();
        var log = new List<string>();
        var place = new Place(battle.Dolls[0], log);
        place.OnFormationIdChangedCallback += (_, old) => log.Add($"from {old}");
        // From row 1 to row 0 is a move forward, and from 0 to 1 a move backward. Setting 1 0
        // twice is told once, and 0 1 to 0 2 is told without a move because the row stays. The
        // callback comes before the move, with the old place.
        foreach (var (row, index) in new[] { (1, 0), (1, 0), (0, 1), (0, 2), (1, 2) })
            place._FormationId = new FormationId(row, index);
        // Leaving the formation is told like any other change but carries out no move.
        place._FormationId = FormationId.None;
        Assert.Equal(["from 1127", "from 100", "forward", "from 001", "from 002", "backward", "from 102"], log);
    }

    /// <summary>
    /// Logs the two moves instead of carrying them out, in the same list as the callback, so that
    /// their order can be compared.
    /// </summary>
    private sealed class Place(BattleCharacter character, List<string> log) : FormationComponent(character)
    {
        protected override void ProcessMoveForward() => log.Add("forward");

        protected override void ProcessMoveBackward() => log.Add("backward");
    }
}
