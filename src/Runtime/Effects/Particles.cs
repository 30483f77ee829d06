namespace Vantrel.Runtime;

/// <summary>From where particles start, and which way.</summary>
public enum ParticleShape
{
    /// <summary>From a ball, away from its middle.</summary>
    Ball,

    /// <summary>From a ring on the ground, outwards.</summary>
    Ring,

    /// <summary>From a disc, upwards; the spread widens the way.</summary>
    Fountain,

    /// <summary>From anywhere in a box, upwards.</summary>
    Box,
}

/// <summary>What the scale of an effect comes from.</summary>
public enum ParticleScalingMode
{
    Hierarchy = 0,
    Local = 1,
    Shape = 2,
}

/// <summary>An effect of many small pictures that live for a moment.</summary>
public class Particles : Renderer
{
    private Particle[] mParticles = [];
    private ParticleMesh? mQuads;
    private int mCount;
    private float mTime;
    private float mDue;

    /// <summary>Seconds for which new particles come; a looping effect then begins anew.</summary>
    [Authored]
    public float Duration { get; set; } = 1;

    [Authored]
    public bool Loops { get; set; }

    [Authored]
    public bool PlaysOnWake { get; set; } = true;

    /// <summary>New particles a second.</summary>
    [Authored]
    public float Rate { get; set; }

    /// <summary>Many at once: the time, and how many.</summary>
    [Authored]
    public List<Vector2> Bursts { get; set; } = [];

    [Authored]
    public int Most { get; set; } = 200;

    [Authored]
    public ParticleShape Shape { get; set; }

    [Authored]
    public Vector3 Area { get; set; } = new(0.1f);

    /// <summary>Degrees by which the way of a fountain differs.</summary>
    [Authored]
    public float Spread { get; set; } = 20;

    /// <summary>The least and the most of each, a different value for every particle.</summary>
    [Authored]
    public Vector2 Life { get; set; } = new(0.5f, 1);

    [Authored]
    public Vector2 Speed { get; set; } = new(1, 2);

    [Authored]
    public Vector2 Size { get; set; } = new(0.1f, 0.2f);

    [Authored]
    public Vector2 Angle { get; set; }

    [Authored]
    public Vector2 Spin { get; set; }

    /// <summary>How the size changes over the life of a particle.</summary>
    [Authored]
    public Curve Growth { get; set; } = new(new CurveKey(0, 1), new CurveKey(1, 1));

    /// <summary>The colours over the life of a particle.</summary>
    [Authored]
    public List<Colour> Colours { get; set; } = [Colour.White, new Colour(1, 1, 1, 0)];

    [Authored]
    public Colour StartColour { get; set; } = Colour.White;

    [Authored]
    public float Gravity { get; set; }

    /// <summary>The share of its speed that a particle loses in a second.</summary>
    [Authored]
    public float Drag { get; set; }

    /// <summary>How much longer than wide fast particles look.</summary>
    [Authored]
    public float Stretch { get; set; }

    /// <summary>They lie on the ground instead of facing the camera.</summary>
    [Authored]
    public bool LiesFlat { get; set; }

    /// <summary>They move along with their object.</summary>
    [Authored]
    public bool IsLocal { get; set; }

    [Authored]
    public ParticleScalingMode ScalingMode { get; set; }

    /// <summary>Columns and rows of a picture that holds several; they follow each other over a particle's life.</summary>
    [Authored]
    public Vector2 Sheet { get; set; } = Vector2.One;

    /// <summary>One cell of the sheet for the whole life; below 0 they follow each other.</summary>
    [Authored]
    public int StartFrame { get; set; } = -1;

    /// <summary>A mesh to draw for each particle instead of a flat picture.</summary>
    [Authored]
    public Mesh? Mesh { get; set; }

    public bool IsPlaying { get; private set; }
    public bool IsStopped => !IsPlaying && mCount == 0;
    public int Count => mCount;

    /// <summary>Whether anything of the effect, or of the effects below it, is still to be seen.</summary>
    public bool IsAnyAlive => !IsStopped || Object.GetAllInChildren<Particles>().Exists(effect => !effect.IsStopped);

    public override Bounds Bounds
    {
        get
        {
            var place = Transform.Position;
            var min = place;
            var max = place;
            for (int i = 0; i < mCount; i++)
            {
                min = Vector3.Min(min, PlaceOf(i));
                max = Vector3.Max(max, PlaceOf(i));
            }
            var margin = new Vector3(Size.Y * ScaleNow);
            return new Bounds(min - margin, max + margin);
        }
    }

    /// <summary>Begins anew, with all effects below it.</summary>
    public void Play() =>
        Each(static effect =>
        {
            effect.IsPlaying = true;
            effect.mTime = 0;
            effect.mDue = 0;
        });

    /// <summary>Ends the flow of new particles, here and below. Those that live go on to their end.</summary>
    public void Stop() => Each(static effect => effect.IsPlaying = false);

    internal override void Collect(CameraView view)
    {
        if (mCount == 0 || IsBearerHidden())
            return;
        if (Mesh != null)
        {
            for (int i = 0; i < mCount && Mesh.Parts.Count > 0; i++)
                view.Add(new DrawItem(this, MaterialOf(0), Mesh, 0, MatrixOf(i)) { Tint = ColourOf(mParticles[i]) });
            return;
        }
        mQuads ??= new ParticleMesh(Most);
        mQuads.Fill(this, mParticles.AsSpan(0, mCount), view);
        view.Add(new DrawItem(this, MaterialOf(0), mQuads.Mesh, 0, Matrix4x4.Identity));
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (PlaysOnWake && !IsPlaying)
        {
            IsPlaying = true;
            mTime = 0;
            mDue = 0;
        }
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        IsPlaying = false;
        mCount = 0;
    }

    protected override void OnDestroy() => mQuads?.Mesh.Dispose();

    protected override void Animate()
    {
        float seconds = App.Clock.Delta;
        if (seconds <= 0 || IsStopped)
            return;
        Age(seconds);
        if (IsPlaying)
            Emit(seconds);
    }

    internal float ScaleNow => ScalingMode == ParticleScalingMode.Hierarchy ? Transform.Scale.X : Transform.LocalScale.X;

    internal Vector3 PlaceOf(int index) => PlaceOf(mParticles[index]);

    internal Vector3 PlaceOf(in Particle particle) => IsLocal ? Transform.Point(particle.Place) : particle.Place;

    internal Colour ColourOf(in Particle particle)
    {
        if (Colours.Count == 1)
            return Colours[0] * StartColour;
        float place = particle.Age / particle.Life * (Colours.Count - 1);
        int first = Math.Min((int)place, Colours.Count - 2);
        return Colour.Lerp(Colours[first], Colours[first + 1], place - first) * StartColour;
    }

    /// <summary>Whoever hides a model knows nothing of the effects that were hung on it later.</summary>
    private bool IsBearerHidden()
    {
        var bearer = Transform.Parent;
        while (bearer != null && bearer.Object.Layer != Layers.Invisible)
            bearer = bearer.Parent;
        return bearer != null;
    }

    private void Each(Action<Particles> action)
    {
        action(this);
        foreach (var effect in Object.GetAllInChildren<Particles>(inactiveToo: true))
            if (effect != this)
                action(effect);
    }

    private void Age(float seconds)
    {
        float slower = MathF.Max(0, 1 - Drag * seconds);
        for (int i = mCount - 1; i >= 0; i--)
        {
            ref var particle = ref mParticles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life)
            {
                particle = mParticles[--mCount];
                continue;
            }
            particle.Way = particle.Way * slower - Vector3.UnitY * (Gravity * seconds);
            particle.Place += particle.Way * seconds;
            particle.Angle += particle.Spin * seconds;
        }
    }

    private void Emit(float seconds)
    {
        float before = mTime;
        mTime += seconds;
        Burst(before, mTime);
        for (mDue += MathF.Min(seconds, Duration - before) * Rate; mDue >= 1; mDue--)
            Add();
        if (mTime < Duration)
            return;
        IsPlaying = Loops;
        if (!Loops)
            return;
        mTime -= Duration;
        Burst(0, mTime);
    }

    private void Burst(float from, float to)
    {
        foreach (var burst in Bursts)
            if (burst.X >= from && burst.X < to)
                for (int i = 0; i < burst.Y; i++)
                    Add();
    }

    private void Add()
    {
        if (mCount >= Most)
            return;
        if (mParticles.Length < Most)
            Array.Resize(ref mParticles, Most);
        var random = App.Random;
        var (place, way) = PickStart(random);
        float scale = ScaleNow;
        if (!IsLocal)
        {
            place = Transform.Position + Transform.Direction(place) * scale;
            way = Transform.Direction(way) * scale;
        }
        mParticles[mCount++] = new Particle
        {
            Place = place,
            Way = way * random.Float(Speed.X, Speed.Y),
            Life = random.Float(Life.X, Life.Y),
            Size = random.Float(Size.X, Size.Y),
            Angle = random.Float(Angle.X, Angle.Y),
            Spin = random.Float(Spin.X, Spin.Y),
        };
    }

    /// <summary>Where a new particle begins and which way it goes, seen from the effect.</summary>
    private (Vector3 Place, Vector3 Way) PickStart(Rng random)
    {
        switch (Shape)
        {
            case ParticleShape.Ball:
                var away = random.OnUnitSphere();
                return (away * Area, away);
            case ParticleShape.Ring:
                float around = random.Float(0, MathF.Tau);
                var outwards = new Vector3(MathF.Sin(around), 0, MathF.Cos(around));
                return (outwards * Area, outwards);
            case ParticleShape.Box:
                return (new Vector3(random.Float(-1, 1), random.Float(-1, 1), random.Float(-1, 1)) * Area, Vector3.UnitY);
            default:
                var way = Vector3.Transform(
                    Vector3.UnitY,
                    Rotations.Euler(random.Float(-Spread, Spread), random.Float(0, 360), 0)
                );
                float turn = random.Float(0, MathF.Tau);
                float reach = MathF.Sqrt(random.Float(0, 1));
                return (new Vector3(MathF.Sin(turn), 0, MathF.Cos(turn)) * reach * Area, way);
        }
    }

    private Matrix4x4 MatrixOf(int index)
    {
        ref readonly var particle = ref mParticles[index];
        float size = particle.Size * Growth.Evaluate(particle.Age / particle.Life) * ScaleNow;
        return Matrix4x4.CreateScale(size)
            * Matrix4x4.CreateFromQuaternion(Transform.Rotation)
            * Matrix4x4.CreateTranslation(PlaceOf(particle));
    }
}

/// <summary>One small picture of an effect.</summary>
internal struct Particle
{
    public Vector3 Place;
    public Vector3 Way;
    public float Age;
    public float Life;
    public float Size;
    public float Angle;
    public float Spin;
}
