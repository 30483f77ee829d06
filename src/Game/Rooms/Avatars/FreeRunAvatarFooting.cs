namespace Vantrel.Rooms;

/// <summary>
/// Lets a body follow its avatar as a person would: it turns in a moment and not at once, and goes around whoever stands in its
/// way. The avatar's own place is not touched, which all games must agree on.
/// </summary>
public sealed class FreeRunAvatarFooting(FreeRunAvatarModel model)
{
    /// <summary>Between the middles of two bodies that touch.</summary>
    private const float Girth = 1.1f;

    /// <summary>So far ahead a walker begins to give way.</summary>
    private const float Foresight = 2.4f;

    private const float TurnSpeed = 12,
        SidestepSpeed = 11;

    /// <summary>Above this height it comes or goes through the air.</summary>
    private const float Ground = 0.3f;

    private Vector3 mPlace;
    private Vector3 mCourse;
    private Vector3 mSidestep;
    private Quaternion? mFacing;
    private float mWalkedAt;

    private bool IsWalking => mWalkedAt == App.Clock.Time;

    /// <summary>Where the body is, and the name over it.</summary>
    public Vector3 Position => model.Position + mSidestep;

    /// <summary>The avatar was put somewhere, and has not walked there.</summary>
    public void Reset() => (mPlace, mSidestep, mFacing) = (model.Position, default, null);

    public void Update(Dictionary<int, FreeRunAvatar>.ValueCollection everybody)
    {
        if (!model.ModelObject.Exists())
            return;
        FollowCourse();
        float delta = App.Clock.Delta;
        mFacing = Quaternion.Slerp(mFacing ?? model.Rotation, model.Rotation, MathF.Min(TurnSpeed * delta, 1));
        mSidestep = Vector3.Lerp(mSidestep, Sidestep(everybody), MathF.Min(SidestepSpeed * delta, 1));
        (model.ModelObject.Transform.Position, model.ModelObject.Transform.Rotation) = (Position, mFacing.Value);
    }

    private void FollowCourse()
    {
        var step = (model.Position - mPlace) with { Y = 0 };
        mPlace = model.Position;
        if (step.LengthSquared() > 0)
            (mCourse, mWalkedAt) = (Vector3.Normalize(step), App.Clock.Time);
    }

    /// <summary>Whoever came last gives way, to the side on which he passes anyhow.</summary>
    private Vector3 Sidestep(Dictionary<int, FreeRunAvatar>.ValueCollection everybody)
    {
        if (mCourse == default || model.Position.Y > Ground)
            return default;
        var side = Vector3.Cross(Vector3.UnitY, mCourse);
        float reach = IsWalking ? Foresight : Girth;
        float widest = 0;
        foreach (var other in everybody)
        {
            if (other.Model == model || other.Model.Footing.mWalkedAt >= mWalkedAt || other.Model.Position.Y > Ground)
                continue;
            var way = model.Position - other.Model.Footing.Position;
            float along = Vector3.Dot(way, mCourse) / reach;
            float across = Vector3.Dot(way, side);
            float missing = Girth * (1 - along * along) - MathF.Abs(across);
            if (missing > MathF.Abs(widest))
                widest = across < 0 ? -missing : missing;
        }
        return side * widest;
    }
}
