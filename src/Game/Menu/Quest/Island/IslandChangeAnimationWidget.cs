using Vantrel.Common;
using Vantrel.Gui;

namespace Menu;

/// <summary>Clouds that part over a new island. Nothing can be touched through them.</summary>
public class IslandChangeAnimationWidget() : AnimationWidget("MenuQuestWipe.swf:mcMain")
{
    public void Play()
    {
        var spacer = ServiceLocator.Get<SpacerManager>();
        spacer?.UpdateSpacerType(SpacerType.None);
        MouseEnabled = true;
        ServiceLocator.Require<GuiManager>().Root_Popup.AddChild(this);
        this.PlayThen(
            0,
            LastFrame,
            () =>
            {
                spacer?.UpdateSpacerType(SpacerType.Both);
                RemoveFromParent();
            }
        );
    }
}
