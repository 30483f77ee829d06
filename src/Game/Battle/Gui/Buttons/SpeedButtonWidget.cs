using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>Steps through the speeds of a battle, a frame for each, and keeps the choice for the next one.</summary>
public abstract class SpeedButtonWidget : ButtonWidget_Switch
{
    private readonly float[] mSpeedArray;

    protected SpeedButtonWidget()
    {
        mSpeedArray = CreateSpeedArray();
        SetDefaultTimeScale();
        InitializeFrame();
        OnMouseClickCallback += _ => Choose(mSpeedArray[CurrentIndex]);
    }

    /// <summary>The stored choice.</summary>
    protected abstract float Speed { get; set; }

    public static void SetTimeScale(float speed) => LocalSide.SystemCommands.SetGlobalTimeScale(speed);

    public void SetDefaultTimeScale() => SetTimeScale(Math.Max(Speed, mSpeedArray[0]));

    /// <summary>The slowest first.</summary>
    protected abstract float[] CreateSpeedArray();

    /// <summary>The key under which the choice is stored.</summary>
    protected abstract int GetSaveHashKey();

    /// <summary>Shows the stored speed.</summary>
    protected virtual void InitializeFrame() { }

    // Storing comes last, since it may round the speed to another.
    private void Choose(float speed)
    {
        SetTimeScale(speed);
        Speed = speed;
    }
}
