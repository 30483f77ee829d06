using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.DevTools;

/// <summary>The tabs of a "tabRow", of which one is chosen.</summary>
public class TabRowWidget : FrameImage
{
    private const int Resting = 0;
    private const int Chosen = 1;

    private List<FrameImage> mTabs = [];

    /// <summary>Another tab is the chosen one now.</summary>
    public Action<int>? OnChosen { get; set; }

    public int Current { get; private set; }

    public void SetLabels(params ReadOnlySpan<string> labels)
    {
        for (int i = 0; i < labels.Length; i++)
            mTabs[i].SetText("txtTab", labels[i]);
    }

    /// <summary>Chooses a tab as a tap would, also the one that is chosen already.</summary>
    public void Choose(int index)
    {
        Current = index;
        for (int i = 0; i < mTabs.Count; i++)
            mTabs[i].CurrentFrame = i == index ? Chosen : Resting;
        OnChosen?.Invoke(index);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        mTabs = LoadWidgetListByName<FrameImage>("mcTab");
        foreach (var tab in mTabs)
        {
            tab.MouseEnabled = true;
            tab.OnMouseClickCallback += _ => OnTapped(mTabs.IndexOf(tab));
        }
        Choose(0);
    }

    private void OnTapped(int index)
    {
        if (index == Current)
            return;
        SystemSound.Play(SystemSound.Choose);
        Choose(index);
    }
}
