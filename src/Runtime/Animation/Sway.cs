namespace Vantrel.Runtime;

/// <summary>Lets loose things such as hair and skirts follow the movement of their model late and softly.</summary>
public sealed class Sway : Component
{
    private const float LongestStep = 1 / 20f;
    private const float Gravity = 9.8f;

    // Whoever is this far from the frame before was put there, and brings hair and skirt along.
    private const float Jump = 2;

    private readonly List<Strand> mStrands = [];

    /// <summary>The names of the objects that hang loose, each after the one that carries it.</summary>
    [Authored]
    public List<string> Bones { get; set; } = [];

    /// <summary>How strongly they return to their place.</summary>
    [Authored]
    public float Stiffness { get; set; } = 70;

    /// <summary>How soon they come to rest.</summary>
    [Authored]
    public float Damping { get; set; } = 7;

    /// <summary>The share of gravity that pulls them down when the model leans.</summary>
    [Authored]
    public float Weight { get; set; } = 0.3f;

    /// <summary>The widest turn away from their place, in degrees.</summary>
    [Authored]
    public float Limit { get; set; } = 50;

    protected override void Start()
    {
        foreach (var part in Object.Subtree())
            if (Bones.Contains(part.Name))
                mStrands.Add(new Strand(part.Transform));
    }

    protected override void Animate()
    {
        float seconds = MathF.Min(App.Clock.Delta, LongestStep);
        if (seconds <= 0)
            return;
        foreach (var strand in mStrands)
            strand.Follow(this, seconds);
    }

    private sealed class Strand
    {
        private readonly Transform mBone;
        private readonly Quaternion mRest;
        private readonly Vector3 mLine;
        private Vector3 mTip;
        private Vector3 mSpeed;
        private bool mIsPlaced;

        public Strand(Transform bone)
        {
            mBone = bone;
            mRest = bone.LocalRotation;
            mLine = bone.Children.Count > 0 ? bone.Children[0].LocalPosition : new Vector3(0, -0.3f, 0);
        }

        public void Follow(Sway sway, float seconds)
        {
            mBone.LocalRotation = mRest;
            var origin = mBone.Position;
            var rest = mBone.Point(mLine);
            if (!mIsPlaced || Vector3.DistanceSquared(rest, mTip) > Jump * Jump)
            {
                mTip = rest;
                mSpeed = Vector3.Zero;
                mIsPlaced = true;
            }
            var pull = (rest - mTip) * sway.Stiffness - Vector3.UnitY * (Gravity * sway.Weight);
            mSpeed = (mSpeed + pull * seconds) / (1 + sway.Damping * seconds);
            mTip += mSpeed * seconds;

            var wanted = rest - origin;
            var wished = mTip - origin;
            if (wished.LengthSquared() < 1e-8f || wanted.LengthSquared() < 1e-8f)
                return;
            var turn = Rotations.FromTo(wanted, wished);
            float angle = Rotations.Angle(turn, Quaternion.Identity);
            if (angle > sway.Limit)
                turn = Quaternion.Slerp(Quaternion.Identity, turn, sway.Limit / angle);
            mTip = origin + Vector3.Transform(wanted, turn);
            mBone.Rotation = turn * mBone.Rotation;
        }
    }
}
