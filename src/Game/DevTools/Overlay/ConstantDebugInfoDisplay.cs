/*
 * Hands out numbered slots for status lines and draws those in use as one overlay. An owner
 * registers a slot, writes to it by index and frees it when done; changes go through Store, which
 * marks the block dirty. LateUpdate then redraws once, however many owners have written since.
 */
namespace Vantrel.DevTools;

/// <summary>Lines of status that their owners rewrite, shown as one block with the highest slot on top.</summary>
public class ConstantDebugInfoDisplay : Component
{
    /// <summary>None in a slot that is free.</summary>
    private readonly List<string?> mTextList = [];
    private OverlayLines? mText;
    private bool mIsDirty;

    public bool IsShown
    {
        get;
        set
        {
            field = value;
            mIsDirty = true;
        }
    }

    public IEnumerable<string> Lines => mTextList.OfType<string>().Reverse();

    /// <summary>Takes the lowest free slot.</summary>
    public int RegisterTextField()
    {
        if (!mTextList.Contains(null))
            mTextList.Add(null);
        // With slots "a", null, "c" the index is 1; the empty text stored there marks the slot as
        // taken, and Lines gives "c", "", "a".
        int index = mTextList.IndexOf(null);
        Store(index, "");
        return index;
    }

    public void SetText(int index, string? text)
    {
        // A null text would free the slot, and a write to a freed or unknown index must not bring
        // a line back.
        if (text != null && mTextList.ElementAtOrDefault(index) != null)
            Store(index, text);
    }

    public void UnregisterTextField(int index)
    {
        if (index >= 0 && index < mTextList.Count)
            Store(index, null);
    }

    protected override void LateUpdate()
    {
        if (!mIsDirty)
            return;
        mIsDirty = false;
        if (IsShown)
            mText ??= new OverlayLines("DebugInfo.swf:mcStatusLine", top: 0);
        mText?.Show(IsShown ? Lines : []);
    }

    protected override void OnDestroy() => mText?.RemoveFromParent();

    private void Store(int index, string? text)
    {
        mTextList[index] = text;
        mIsDirty = true;
    }
}
