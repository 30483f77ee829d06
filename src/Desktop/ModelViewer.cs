using System.Numerics;
using Vantrel.Runtime;

namespace Vantrel.Desktop;

/// <summary>
/// Lets one walk around what is shown: dragging turns, the wheel comes nearer. The left and right keys change to the next
/// model of the same kind, Enter lets it do the next thing it can.
/// </summary>
internal sealed class ModelViewer(Camera camera) : Component
{
    private const float DegreesPerPixel = 0.4f;
    private const float SpaceForModel = 1.7f;

    private readonly List<(string Path, SceneObject Model)> mModels = [];
    private Vector3 mMiddle = new(0, 1.2f, 0);
    private Vector2 mTurn = new(0, 4);
    private float mDistance = 7;
    private int mAction;

    public bool IsEmpty => mModels.Count == 0;

    /// <summary>The path of a template by its last part; none for an unknown name.</summary>
    public static string? Find(string name) =>
        App
            .Content.Paths.Where(path => path == name || path.EndsWith("/" + name, StringComparison.Ordinal))
            .OrderBy(path => !path.StartsWith("Characters/", StringComparison.Ordinal))
            .FirstOrDefault(path => App.Content.Template(path) != null);

    /// <summary>Puts a model beside those that stand there already.</summary>
    public void Add(string path)
    {
        var model = App.Content.Template(path)!.Clone();
        // Without rules it goes on with whatever it is told to do.
        if (model.GetInChildren<Animator>() is { Controller: { } moves } animator)
            animator.Controller = new AnimatorController { Parameters = moves.Parameters, States = moves.States };
        mModels.Add((path, model));
        for (int i = 0; i < mModels.Count; i++)
            mModels[i].Model.Transform.Position = new Vector3((i - (mModels.Count - 1) / 2f) * SpaceForModel, 0, 0);
        mDistance = 5.5f + mModels.Count * 1.5f;
    }

    /// <summary>Puts a doll where a scene would like one to stand.</summary>
    public void Invite(Transform place)
    {
        Add("Characters/Doll/Dol_1001");
        var doll = mModels[^1].Model.Transform;
        doll.Position = place.Position;
        doll.Rotation = place.Rotation;
    }

    /// <summary>Looks from the place that a scene gives for it.</summary>
    public void LookFrom(Transform viewpoint)
    {
        var way = viewpoint.Forward;
        mDistance = 10;
        mMiddle = viewpoint.Position + way * mDistance;
        mTurn = new Vector2(MathF.Atan2(-way.X, -way.Z), MathF.Asin(-way.Y)) * 180 / MathF.PI;
    }

    protected override void LateUpdate()
    {
        var input = App.Input;
        if (input.Pointer.IsHeld)
            mTurn -= input.Pointer.Movement * DegreesPerPixel;
        mTurn.Y = Math.Clamp(mTurn.Y, -60, 85);
        mDistance = Math.Clamp(mDistance * MathF.Pow(0.9f, input.Scroll), 1, 60);
        if (input.IsDown(Key.Right))
            Change(1);
        if (input.IsDown(Key.Left))
            Change(-1);
        if (input.IsDown(Key.Enter))
            Act();
        PlaceCamera();
    }

    public void PlaceCamera()
    {
        var way = Vector3.Transform(Vector3.UnitZ, Rotations.Euler(-mTurn.Y, mTurn.X, 0));
        camera.Transform.Position = mMiddle + way * mDistance;
        camera.Transform.LookAt(mMiddle);
    }

    private void Change(int step)
    {
        if (mModels.Count != 1)
            return;
        var (path, model) = mModels[0];
        string kind = path[..(path.LastIndexOf('_') + 1)];
        var all = App
            .Content.Paths.Where(other => other.StartsWith(kind, StringComparison.Ordinal) && App.Content.IsTemplate(other))
            .Order(StringComparer.Ordinal)
            .ToList();
        model.Destroy();
        mModels.Clear();
        Add(all[(all.IndexOf(path) + step + all.Count) % all.Count]);
        App.Log.Write(mModels[0].Path);
    }

    private void Act()
    {
        mAction++;
        foreach (var (_, model) in mModels)
            if (model.GetInChildren<Animator>() is { Controller.States: var states } animator)
                animator.Play(states.GetAt(mAction % states.Count).Key);
    }
}
