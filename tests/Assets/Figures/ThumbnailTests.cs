/*
 * Checks the atlas that draws portraits into cells and the renderer service that builds figures
 * for it. Requests only queue up; the drawing happens in the frames that mGame.Step runs, so a
 * test asks first, then steps, then looks at cells, callbacks and models. The atlas is created
 * directly with cells of 100 by 128, while the last test goes through the service.
 */
using Vantrel.Assets;

namespace Vantrel.Tests.Assets;

public sealed class ThumbnailTests : IDisposable
{
    private readonly AssetGame mGame = FigureGame.Start();
    private readonly ThumbnailRenderTexture mAtlas = new(new Vector2(100, 128));

    public void Dispose() => mGame.Dispose();

    [Fact]
    public void CellsFillPageAfterPageOneAFrameAndAFreedOneComesLast()
    {
        var model = new SceneObject();
        var frames = new List<int>();
        int frame = 0;
        for (int id = 0; id < 81; id++)
            mAtlas.AddResourceInfoAsync(id, model, () => frames.Add(frame));
        // The callbacks share this variable and note its value when they are called, so the list
        // shows in which frame each portrait was done. Ninety frames leave some room for a late
        // start.
        for (; frame < 90; frame++)
            mGame.Step();
        Assert.Equal(Enumerable.Range(frames[0], 81), frames);
        // An area is its cell less one pixel on each side: 98 by 126 out of 100 by 128. Id 10
        // starts the second row at 128 + 1, so a row has ten cells. Id 80 is back at the first
        // place but on another texture, so a page holds 80.
        Assert.Equal(
            [new Area(1, 1, 98, 126), new Area(1, 129, 98, 126), new Area(1, 1, 98, 126)],
            new long[] { 0, 10, 80 }.Select(mAtlas.GetTextureRect)
        );
        Assert.NotSame(mAtlas.GetTexture(79), mAtlas.GetTexture(80));

        mAtlas.AddResourceInfoAsync(81, model, null);
        // Asking twice needs two deletions: after the first one the entry is still there.
        mAtlas.AddResourceInfoAsync(81, model, null);
        mAtlas.DeleteResourceInfo(81);
        Assert.True(mAtlas.IsExistResourceInfo(81));
        mAtlas.DeleteResourceInfo(81);
        mAtlas.AddResourceInfoAsync(82, model, null);
        // Ids 80 and 81 took the first two cells of the second page. Id 82 gets the third, at 2 *
        // 100 + 1 = 201, and not the cell that was just freed.
        Assert.Equal((null, 201f), (mAtlas.GetTexture(81), mAtlas.GetTextureRect(82).X));
    }

    [Fact]
    public void EveryoneWhoAsksForAnIdHearsOfItOnceItIsDrawn()
    {
        var story = new List<string>();
        void Ask(string who, SceneObject model) =>
            mAtlas.AddResourceInfoAsync(1, model, () => story.Add(who), _ => story.Add($"drawing {who}"));
        var gone = new SceneObject();
        Ask("gone", gone);
        Ask("second", new SceneObject());
        Ask("third", new SceneObject());
        // The first model dies before it is drawn. Its asker is still told, the drawing is done
        // with the second model, and the third asker hears of it without a drawing of its own.
        gone.Destroy();
        mGame.Step(5);
        // The portrait exists by now, so this asker is answered at once, without another step.
        Ask("late", new SceneObject());
        Assert.Equal(["gone", "drawing second", "second", "third", "late"], story);
        Assert.False(ServiceLocator.Require<LoadingManager>().IsWaitUnloadStage);
    }

    [Fact]
    public void AModelInPlainViewIsNeverFoundAwayFromItsPlaceOrPose()
    {
        var doll = FigureGame.Doll();
        // The twin is never drawn and shows what the untouched pose looks like.
        var twin = FigureGame.Doll();
        var place = new Vector3(3, 0, 5);
        doll.Transform.Position = place;
        bool isDrawn = false;
        mAtlas.AddResourceInfoAsync(1, doll, () => isDrawn = true, _ => { }, _ => { });
        mGame.Resources.CreateAvatar3dThumbAsync(doll, null, false);
        for (int frame = 0; frame < 5; frame++)
        {
            mGame.Step();
            // Checked after each frame and not only at the end, because a model that is borrowed
            // for a drawing must be back in place, pose and layer before the frame is over.
            Assert.Equal((place, twin.Hips().LocalPosition), (doll.Transform.Position, doll.Hips().LocalPosition));
            Assert.Equal((true, Layers.Default), (doll.ActiveSelf, doll.Skin().Object.Layer));
            Assert.False(doll.Skin().Properties.TryGet(ShaderValues.Id("_OutlineWidth"), out Vector4 _));
        }
        Assert.True(isDrawn);
    }

    [Fact]
    public void AFigureThatWasBuiltForItsPortraitGoesAfterwards()
    {
        var thumbnails = ServiceLocator.Require<ThumbnailRenderer>();
        Sprite? Ask() => thumbnails.CreateSprite(7, 30001, 40001, 10001, 20001, ThumbnailRenderer.Type.Icon);
        Assert.Equal(Ask()!.Rect, Ask()!.Rect);
        var pool = mGame.Resources.CheckAndCreateResource<SceneObject>(AvatarFactory.ResourceAvatarBasePath)!;
        // Two requests for the same parts hold one reference to the avatar base between them. It
        // is given up a few frames later, when the drawing is done.
        Assert.Equal((1, 0), (pool.ReferenceCount, FigureGame.CountOf("Ava_Base")));
        mGame.Step(3);
        Assert.Equal(0, pool.ReferenceCount);
    }
}
