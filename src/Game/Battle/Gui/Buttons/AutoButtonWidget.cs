using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>Switches auto battle on and off, and keeps the choice for the next battle.</summary>
public abstract class AutoButtonWidget : ButtonWidget_OnOff
{
    protected AutoButtonWidget()
    {
        SetDefaultValue();
    }

    public override bool IsOn
    {
        get => base.IsOn;
        set
        {
            CurrentFrame = value ? 0 : 1;
            LocalSide.SystemCommands.SetLocalPlayerAutoEnable(value);
            IsEnableAuto = value;
        }
    }

    /// <summary>The stored choice.</summary>
    protected abstract bool IsEnableAuto { get; set; }

    public void SetDefaultValue() => IsOn = IsEnableAuto;
}
