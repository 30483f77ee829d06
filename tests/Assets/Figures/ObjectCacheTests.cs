/*
 * Checks how the object cache service keeps the avatar, the doll list and the helper, above all
 * when requests overlap. xUnit creates an instance of the class for each test, so game and cache
 * are new every time. Some tests wait for an answer before they go on. Others send several
 * requests without a step in between and run the game afterwards, to see which request wins and
 * whether the rest are still answered.
 */
using Vantrel.Assets;
using AnimatorType = Vantrel.Engine.GameConfig.AnimatorType;

namespace Vantrel.Tests.Assets;

public sealed class ObjectCacheTests : IDisposable
{
    private readonly AssetGame mGame = FigureGame.Start();
    /// <summary>
    /// Field initialisers run in the order of the text, so this has to stay below the game, which
    /// must be running before the service can be found.
    /// </summary>
    private readonly GameObjectCacheService mCache = ServiceLocator.Require<GameObjectCacheService>();

    public void Dispose() => mGame.Dispose();

    private SceneObject? Avatar(AvatarPartsInfo parts, AnimatorType type) =>
        mGame.Answer<SceneObject?>(done => mCache.Avatar.UpdateAsync(parts, type, done, true));

    [Fact]
    public void TheAvatarComesHiddenAndAlwaysMovesAsAsked()
    {
        var first = Avatar(FigureGame.Dressed, AnimatorType.Battle);
        Assert.Equal(Layers.Invisible, first.Skin().Object.Layer);
        // The same parts with other moves give the same object, which only changes its animation.
        // Changing TopsId further down makes a new avatar and destroys the old one.
        Assert.Same(first, Avatar(FigureGame.Dressed, AnimatorType.Mypage));
        Assert.Equal(2, first.Hips().LocalPosition.Y);

        var second = Avatar(FigureGame.Dressed with { TopsId = 30009 }, AnimatorType.Mypage);
        Assert.Equal((false, "Mypage"), (first.Exists(), second.Moves()));
        mCache.Avatar.SetVisible(true);
        Assert.Equal(Layers.Default, second.Skin().Object.Layer);
    }

    [Fact]
    public void MovesThatComeLateDoNotReplaceThoseAskedForSince()
    {
        var avatar = Avatar(FigureGame.Dressed, AnimatorType.Battle);
        var answers = new List<int>();
        // The last wish equals what the avatar plays already. If the answers for Mypage or GvG
        // were applied whenever they arrive, they would replace Battle.
        AnimatorType[] asked = [AnimatorType.Mypage, AnimatorType.Mypage, AnimatorType.GvG, AnimatorType.Battle];
        foreach (var (index, type) in asked.Index())
            mCache.Avatar.UpdateAnimatorTypeAsync(type, _ => answers.Add(index));
        // Four answers to four requests: one that has been overtaken still calls back, so nobody
        // waits for ever.
        Assert.True(mGame.RunUntil(() => answers.Count == 4));
        Assert.Equal("Battle", avatar.Moves());
        Assert.True(answers.IndexOf(0) < answers.IndexOf(1));
    }

    [Fact]
    public void MovesAskedForDuringTheBuildAreThoseThatTheAvatarComesWith()
    {
        mCache.Avatar.UpdateAsync(FigureGame.Dressed, AnimatorType.Battle, null, true);
        // No step runs after the update, so the avatar is still being built. The wish has to be
        // kept and must beat the Battle given to the build.
        mCache.Avatar.UpdateAnimatorTypeAsync(AnimatorType.Mypage, null);
        Assert.True(mGame.RunUntil(() => !mCache.IsLoading && mCache.Avatar._GameObject.Moves() == "Mypage"));
    }

    [Fact]
    public void OfOverlappingRequestsTheLastWinsAndNothingIsLeftOver()
    {
        int answers = 0;
        mCache.Avatar.UpdateAsync(FigureGame.Dressed with { HeadId = 19999 }, AnimatorType.Battle, _ => answers++, true);
        mCache.Avatar.UpdateAsync(FigureGame.Dressed, AnimatorType.Battle, _ => answers++, true);
        mCache.Doll.UpdateDollListAsync([1001, 1002], _ => answers++);
        mCache.Doll.UpdateDollListAsync([1002], _ => answers++);
        Assert.True(mGame.RunUntil(() => !mCache.IsLoading));
        // The extra frames give overtaken requests time to deliver. Anything they still built
        // would show up in the object counts below.
        mGame.Step(20);
        Assert.Equal((4, FigureGame.Dressed), (answers, mCache.Avatar.PartsInfo));
        Assert.Equal([1002], mCache.Doll.DollList!.Keys);
        Assert.Equal((1, 1), (FigureGame.CountOf("Ava_BaseUnion"), FigureGame.CountOf("Dol_")));
    }

    [Fact]
    public void AnEmptyTeamIsReadyAtOnceAndWhoeverIsNotInItIsTheHelper()
    {
        var helper = mGame.Answer<DollGameObject?>(done => mCache.Doll.UpdateHelperAsync(1001, done));
        // The helper has id 1001, yet is not found as long as no doll list was set. Once there is
        // a list, even an empty one, an id outside it leads to the helper, as 1002 does at the
        // end.
        Assert.Null(mCache.Doll.Find(1001));
        bool isAnswered = false;
        mCache.Doll.UpdateDollListAsync([], _ => isAnswered = true);
        // No step has run since the request, so an empty list must be answered before the call
        // returns.
        Assert.Equal((true, false), (isAnswered, mCache.IsLoading));
        Assert.Same(helper, mCache.Doll.Find(1002));
    }
}
