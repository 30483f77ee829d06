namespace Vantrel.Runtime.Device;

/// <summary>Turns what an input method says of its text into edits of the open field.</summary>
internal sealed class ComposedText(Action<Action<Keyboard>> edit)
{
    /// <summary>The kind of an attribute that marks what is converted now.</summary>
    private const int Background = 3;

    private string mText = "";

    /// <summary>
    /// What the method took away although no key asked for it. If it does so because it ends, the field keeps this.
    /// </summary>
    private string mTakenAway = "";

    /// <summary>The method has taken a key, and the next that it says of its text comes from there.</summary>
    private bool mIsDueToKey;

    /// <summary>Some methods name the beginning, wherever their caret stands.</summary>
    private bool mKnowsCaret;

    /// <summary>The method has judged a key: it keeps it, or the field gets it next.</summary>
    public void Strike(bool isTaken)
    {
        if (isTaken)
            mTakenAway = "";
        else if (mTakenAway != "")
            End();
        mIsDueToKey = isTaken;
    }

    public void Forget()
    {
        mText = "";
        mTakenAway = "";
    }

    /// <summary>The method is gone, but not what was composed.</summary>
    public void End()
    {
        string kept = mTakenAway;
        edit(keyboard =>
        {
            keyboard.Settle();
            keyboard.Insert(kept);
        });
        Forget();
    }

    public void Hear(BusMessage said)
    {
        var parts = said.Read();
        if (said.Member == "CommitText")
            Write(Contents(parts).ReadText());
        else if (said.Member == "UpdatePreeditText")
            Compose(parts);
        else if (said.Member == "HidePreeditText")
            Compose("");
    }

    private void Write(string text)
    {
        Forget();
        edit(keyboard =>
        {
            keyboard.Compose("");
            keyboard.Insert(text);
        });
    }

    private void Compose(BusReader parts)
    {
        var contents = Contents(parts);
        string text = contents.ReadText();
        var (from, count) = Converted(contents);
        int caret = parts.ReadNumber();
        bool isShown = parts.ReadNumber() != 0;
        mKnowsCaret |= caret > 0;
        if (count == 0)
            from = mKnowsCaret ? caret : null;
        Compose(isShown ? text : "", from, count);
    }

    private void Compose(string text, int? from = null, int count = 0)
    {
        if (text != "")
            mTakenAway = "";
        else if (mText != "" && !mIsDueToKey)
            mTakenAway = mText;
        mIsDueToKey = false;
        mText = text;
        edit(keyboard => keyboard.Compose(text, from, count));
    }

    private static (int? From, int Count) Converted(BusReader text)
    {
        var attributes = Contents(text).ReadParts();
        while (!attributes.IsAtEnd)
        {
            var attribute = Contents(attributes);
            int kind = attribute.ReadNumber();
            attribute.Skip();
            int from = attribute.ReadNumber();
            if (kind == Background)
                return (from, attribute.ReadNumber() - from);
        }
        return (null, 0);
    }

    /// <summary>Whatever the method sends begins with the name of its kind and with attachments.</summary>
    private static BusReader Contents(BusReader sent)
    {
        var contents = sent.ReadParts().ReadParts();
        contents.Skip();
        contents.Skip();
        return contents;
    }
}
