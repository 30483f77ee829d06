using Vantrel.Assets;

namespace Vantrel.Gui;

public partial class TextCommandParser
{
    /// <summary>An element with what is to happen when the display reaches it.</summary>
    public record TextElement(
        string Text,
        string RubyText,
        Sprite? _Sprite,
        int ColorIndex,
        int FontIndex,
        bool NewLine,
        List<Action> CommandList
    ) : BasicRubyedTextField.TextElement(Text, RubyText, _Sprite, ColorIndex, FontIndex, 0, NewLine);

    /// <summary>How far one text has been read. A line feed and actions wait here for the next element.</summary>
    public class ParserState(int initialFont, int initialColor)
    {
        public Stack<int> ColorStack { get; } = new([initialColor]);
        public Stack<int> FontStack { get; } = new([initialFont]);
        public List<Action> CommandList { get; private set; } = [];
        public bool NewLine { get; set; }
        public List<TextElement> ElemList { get; } = [];

        public void AddRubyedString(string text, string ruby) => Add(text, ruby, null);

        /// <summary>Adds a text as it is, character by character.</summary>
        public void AddVariable(string text)
        {
            foreach (var character in text.EnumerateRunes())
                AddRubyedString(character.ToString(), "");
        }

        public void AddSprite(string path, string ruby)
        {
            if (path != "" && ResourceManager.Instance.GetAllImage(path) is { } sprite)
                Add("", ruby, sprite);
        }

        /// <summary>Gives the actions behind the last element an empty one to carry them.</summary>
        public void Finish()
        {
            if (CommandList.Count > 0)
                ElemList.Add(new TextElement("", "", null, 0, 0, false, FlushCommandList()));
        }

        public List<Action> FlushCommandList()
        {
            var waiting = CommandList;
            CommandList = [];
            return waiting;
        }

        private void Add(string text, string ruby, Sprite? sprite)
        {
            ElemList.Add(new TextElement(text, ruby, sprite, ColorStack.Peek(), FontStack.Peek(), NewLine, FlushCommandList()));
            NewLine = false;
        }
    }
}
