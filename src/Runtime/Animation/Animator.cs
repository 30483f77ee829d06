namespace Vantrel.Runtime;

/// <summary>When an animator may spare itself the work of moving its model.</summary>
public enum AnimatorCullingMode
{
    AlwaysAnimate = 0,
    CullUpdateTransforms = 1,
    CullCompletely = 2,
}

/// <summary>Moves a model: plays the clips of its controller as the parameters ask.</summary>
public sealed class Animator : Component
{
    private readonly Dictionary<int, float> mValues = [];
    private readonly HashSet<int> mTriggers = [];
    private readonly Dictionary<AnimatorState, List<StateBehaviour>> mBehaviours = [];
    private AnimatorController? mController;
    private AnimatedBones? mBones;
    private string mName = "";
    private AnimatorState? mState;
    private float mTime;
    private float mFade;
    private float mFaded;

    /// <summary>What the model can do. A new one begins in its first state, with fresh parameters.</summary>
    [Authored]
    public AnimatorController? Controller
    {
        get => mController;
        set
        {
            if (mController == value)
                return;
            // The next controller takes the pose that it finds for the one at rest.
            mBones?.Pose(null, 0, 1);
            mController = value;
            mBones = null;
            mState = null;
            mBehaviours.Clear();
            ResetParameters();
        }
    }

    [Authored]
    public float Speed { get; set; } = 1;

    [Authored]
    public AnimatorCullingMode CullingMode { get; set; }

    /// <summary>The state that plays now; with hash 0 if there is none.</summary>
    public AnimatorStateInfo CurrentState
    {
        get
        {
            Begin();
            return Info();
        }
    }

    /// <summary>The number by which parameters and states are addressed.</summary>
    public static int Hash(string name) => NameHash.Key(name);

    public void SetInteger(int parameter, int value) => Set(parameter, value);

    public void SetFloat(int parameter, float value) => Set(parameter, value);

    public void SetBool(int parameter, bool value) => Set(parameter, value ? 1 : 0);

    public void SetTrigger(int parameter) => Set(parameter, 1);

    public int GetInteger(int parameter) => (int)mValues.GetValueOrDefault(parameter);

    public float GetFloat(int parameter) => mValues.GetValueOrDefault(parameter);

    /// <summary>The behaviours of a class among all states, this animator's own.</summary>
    public IEnumerable<T> GetBehaviours<T>()
        where T : StateBehaviour => mController == null ? [] : mController.States.Values.SelectMany(BehavioursOf).OfType<T>();

    /// <summary>Goes to a state at once, at a share of its length. An unknown one changes nothing.</summary>
    public void Play(int state, float normalizedTime = 0)
    {
        if (mController == null)
            return;
        foreach (var (name, found) in mController.States)
            if (Hash(name) == state)
            {
                Enter(name, found, 0);
                mTime = normalizedTime * Length;
                return;
            }
    }

    public void Play(string state, float normalizedTime = 0) => Play(Hash(state), normalizedTime);

    /// <summary>Lets time pass, as each frame does; no time at all still takes up parameters and the pose.</summary>
    public void Step(float seconds)
    {
        if (mController is not { } controller)
            return;
        Begin();
        Follow(controller);
        if (mState == null)
            return;
        float before = mTime;
        mTime += seconds * Speed * mState.Speed * SpeedParameter(mState);
        mFaded += seconds;
        ShowFaces(before);
        if (mState.Next != "" && mTime >= Length)
            Enter(controller, mState.Next, mState.Fade);
        ShowPose();
    }

    /// <summary>Puts the bones where they belong now, without any time passing.</summary>
    public void ShowPose()
    {
        Begin();
        Pose(mTime, mFade <= 0 ? 1 : MathF.Min(mFaded / mFade, 1));
    }

    /// <summary>
    /// Shows another moment of the present state, at a share of its length. The movement itself goes on undisturbed.
    /// </summary>
    public void ShowPose(float normalizedTime)
    {
        Begin();
        Pose(normalizedTime * Length, 1);
    }

    protected override void Animate() => Step(App.Clock.Delta);

    private AnimationClip? Clip => mState == null ? null : mController?.ClipOf(mState);
    private float Length => MathF.Max(Clip?.Length ?? 1, 1e-4f);

    private float SpeedParameter(AnimatorState state) => state.SpeedBy == "" ? 1 : mValues.GetValueOrDefault(Hash(state.SpeedBy));

    private void Pose(float time, float share)
    {
        if (mState == null || mController == null)
            return;
        var clip = Clip;
        time = clip is { Loops: true } ? Scalars.Repeat(time, Length) : MathF.Min(time, Length);
        (mBones ??= new AnimatedBones(Object, mController)).Pose(clip, time, share);
    }

    private void Set(int parameter, float value)
    {
        // A parameter that the controller lacks is ignored, as models differ in what they can do.
        if (mValues.ContainsKey(parameter))
            mValues[parameter] = value;
    }

    private void ResetParameters()
    {
        mValues.Clear();
        mTriggers.Clear();
        if (mController == null)
            return;
        foreach (var (name, kind) in mController.Parameters)
        {
            mValues[Hash(name)] = 0;
            if (kind == AnimatorParameterKind.Trigger)
                mTriggers.Add(Hash(name));
        }
    }

    private void Begin()
    {
        if (mState != null || mController is not { States.Count: > 0 })
            return;
        var (name, state) = mController.States.GetAt(0);
        Enter(name, state, 0);
    }

    private void Follow(AnimatorController controller)
    {
        foreach (var rule in controller.Rules)
        {
            if (rule.From.Count > 0 && !rule.From.Contains(mName))
                continue;
            // Only a trigger leads into the state that plays already.
            if (rule.To == mName && !rule.Condition.Uses(mTriggers))
                continue;
            if (!rule.Condition.Holds(mValues, mTriggers))
                continue;
            Enter(controller, rule.To, rule.Fade);
            return;
        }
    }

    private void Enter(AnimatorController controller, string name, float fade)
    {
        if (!controller.States.TryGetValue(name, out var state))
            throw new FormatException($"The controller {controller.Name} has no state '{name}'.");
        Enter(name, state, fade);
    }

    private void Enter(string name, AnimatorState state, float fade)
    {
        if (mState != null)
            foreach (var behaviour in BehavioursOf(mState))
                behaviour.OnStateExit(Info());
        if (Clip is { Faces.Count: > 0 })
            ShowFace(0);
        mBones?.Leave();
        mName = name;
        mState = state;
        mTime = 0;
        // A model that has not been posed yet has nothing to fade from.
        mFade = mBones == null ? 0 : fade;
        mFaded = 0;
        foreach (var behaviour in BehavioursOf(state))
            behaviour.OnStateEnter(Info());
    }

    private AnimatorStateInfo Info()
    {
        if (mState == null)
            return default;
        int tag = mState.Tag == "" ? 0 : Hash(mState.Tag);
        return new AnimatorStateInfo(Hash(mName), tag, mTime / Length, Length);
    }

    private List<StateBehaviour> BehavioursOf(AnimatorState state)
    {
        if (mBehaviours.TryGetValue(state, out var own))
            return own;
        own = state.Behaviours.ConvertAll(shared => shared.For(this));
        mBehaviours[state] = own;
        return own;
    }

    private void ShowFaces(float before)
    {
        if (Clip is not { Faces.Count: > 0 } clip)
            return;
        foreach (var key in clip.Faces)
        {
            // The first face shows at once, even before any time has passed.
            bool isFirst = key.X == 0 && before == 0;
            float untilKey = clip.Loops ? Scalars.Repeat(key.X - before, Length) : key.X - before;
            if (isFirst || untilKey >= 0 && untilKey < mTime - before)
                ShowFace((int)key.Y);
        }
    }

    private void ShowFace(int expression) => Get<IFace>()?.Expression = expression;
}
