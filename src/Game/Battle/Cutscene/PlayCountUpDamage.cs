/*
 * Keeps a number on screen that follows the damage sum in the process's shared data.
 * PlayDamageEffect adds each damaging hit to that sum; this command zeroes it on begin, polls it
 * on update and redraws when it has changed. The widget lives from OnBegin to OnEnd.
 */
using GameEngine.SharedData;
using Vantrel.Battle;
using Vantrel.Gui;

namespace Vantrel.Cutscene;

/// <summary>Shows the running total of a burst's hits; it pops with each.</summary>
public sealed class PlayCountUpDamage : CommandBase<PlayCountUpDamage.PrivateRuntimeData>
{
    public static readonly string StaticName = "Battle/Play Count Up Damage";

    public override string Name => StaticName;

    private static string SWFPath => $"Hud_{BattleManager.Instance.Tag}Effect.swf:mcDamageBurst2";

    protected override void OnBegin(Thread thread, PrivateRuntimeData data)
    {
        data.NumberWidget = new NumberWidget_Private(SWFPath);
        ServiceLocator.Require<GuiManager>().Root_Untouchable3d.AddChild(data.NumberWidget);
        data.NumberWidget.SetNumber(Total(thread));
        // Both copies of the sum start at zero, so OnUpdate stays still until a hit is added.
        data.Damage = 0;
        thread.Process.RegistSharedData(SharedDataKey.CountUpDamage, 0);
    }

    protected override void OnUpdate(Thread thread, PrivateRuntimeData data)
    {
        int total = Total(thread);
        // Hits of 120 and 80 in separate updates show 120, then 200; within one update they give a
        // single pop at 200.
        if (total == data.Damage || data.NumberWidget == null)
            return;
        data.Damage = total;
        data.NumberWidget.SetNumber(total);
    }

    protected override void OnEnd(Thread thread, PrivateRuntimeData data)
    {
        data.NumberWidget?.RemoveFromParent();
        data.NumberWidget?.DestroySelf();
        // Null also stops OnUpdate from touching a destroyed widget.
        data.NumberWidget = null;
    }

    private static int Total(Thread thread) => thread.Process.GetSharedData(SharedDataKey.CountUpDamage, 0);

    public sealed class PrivateRuntimeData : RuntimeData_CommandBase
    {
        public int Damage;
        public NumberWidget_Private? NumberWidget;
    }

    /// <summary>The number with its pop.</summary>
    public sealed class NumberWidget_Private(string path) : AnimationWidget(path)
    {
        private NumberWidget? mWidget;

        public void SetNumber(int number)
        {
            (mWidget ??= Bind<NumberWidget>("mcDamageEffect10")).SetNumber(number, isPadZero: false, initialPos: true);
            PlayAll();
        }
    }
}
