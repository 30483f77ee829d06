using Vantrel.Gui;

namespace Vantrel.DevTools;

/// <summary>Lines of status that their owners rewrite, shown as one block with the highest slot on top.</summary>
public class ConstantDebugInfoDisplay : Component
{
    private readonly List<string?> mTextList = [];
    private Block? mBlock;

    public bool IsShown { get; set; }

    public string Text => string.Join('\n', mTextList.OfType<string>().Reverse());

    /// <summary>Takes the lowest free slot.</summary>
    public int RegisterTextField()
    {
        if (!mTextList.Contains(null))
            mTextList.Add(null);
        int index = mTextList.IndexOf(null);
        mTextList[index] = "";
        return index;
    }

    public void SetText(int index, string? text)
    {
        if (text != null && mTextList.ElementAtOrDefault(index) != null)
            mTextList[index] = text;
    }

    public void UnregisterTextField(int index)
    {
        if (index >= 0 && index < mTextList.Count)
            mTextList[index] = null;
    }

    // Every scene clears the interface, and takes the block with it.
    protected override void Update()
    {
        if (IsShown && mBlock?.Parent == null)
            ServiceLocator.Get<GuiManager>()?.Root_Hud.AddChild(mBlock = new Block());
        mBlock?.Show(IsShown ? Text : "");
    }

    private sealed class Block() : AnimationWidget("DebugInfo.swf:mcMain")
    {
        private string? mShown;
        private bool mIsReady;

        public void Show(string text)
        {
            if (mIsReady && text != mShown)
                SetText("txtLines", mShown = text);
        }

        protected override void OnInitialize() => mIsReady = true;
    }
}
