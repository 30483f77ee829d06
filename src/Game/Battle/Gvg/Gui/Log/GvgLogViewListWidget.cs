/*
 * Supplies the log board with its own message rows and with a filter for new entries. The Create
 * methods override those of the chat list and return rows that all use one symbol with three
 * looks, of which a row shows one. SetChatLog fills a row, the base class writing the time and the
 * subclasses name and text. All text goes through Write, which shortens whatever is too high for
 * its field.
 */
using Vantrel.Chat;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>One channel on the log board, in rows of one height.</summary>
public class GvgLogViewListWidget : ChatLogListWidget
{
    /// <summary>
    /// These names serve both as the child to show and as the start of the path to its text fields.
    /// </summary>
    private const string Self = "mcChatPlayer";
    private const string Others = "mcChatAlly";
    private const string Notice = "mcLogSystem";

    private static readonly Predicate<Chatlog> sDummyFilter = _ => true;

    /// <summary>
    /// Starts with a filter that admits everything, so IsAllowAddLogItem needs no null check.
    /// </summary>
    private Predicate<Chatlog> mLogItemFilter = sDummyFilter;

    public GvgLogViewListWidget()
    {
        ScrollArea.Padding_ScrollDirection = 0;
    }

    /// <summary>Leaves out what comes from now on and does not fit.</summary>
    public void SetLogItemFilter(Predicate<Chatlog> filter) => mLogItemFilter = filter;

    public void ResetLogItemFilter() => mLogItemFilter = sDummyFilter;

    protected override bool IsAllowAddLogItem(Chatlog log) => mLogItemFilter(log);

    protected override ChatLogMessageWidget CreateSelfMessageWidget() => new GvgChatLogViewPersonMessageWidget(Self);

    protected override ChatLogMessageWidget CreateOthersMessageWidget() => new GvgChatLogViewPersonMessageWidget(Others);

    protected override ChatLogMessageWidget CreateSystemMessageWidget() => new GvgChatLogViewSystemMessageWidget();

    /// <summary>Shows one of the three looks that its symbol has.</summary>
    public abstract class GvgChatLogViewMessageWidget : ChatLogMessageWidget
    {
        private readonly string mLook;

        protected GvgChatLogViewMessageWidget(string look)
            : base(GvgSide.MainSymbol("mcChatMessage"))
        {
            mLook = look;
            // The symbol contains all three looks, so the two others have to be hidden.
            foreach (string name in (string[])[Self, Others, Notice])
                SetVisible(name, name == look);
        }

        public override void SetChatLog(Chatlog log) => Write("txtTime", log.SentTime);

        protected void Write(string field, string? text)
        {
            // The path leads into the look of this row, for example mcChatPlayer/txtTime.
            var written = Bind<TextField>($"{mLook}/{field}");
            written.Text = text ?? "";
            // Can be measured only after the text is set, as the bounds follow from it.
            if (!Fits(written))
                Shorten(written);
        }

        private static bool Fits(TextField field) => field.BoundsRect.Height <= field.SrcSize.Y;

        // Wide letters fill a row sooner than narrow ones, so what fits is tried. The chat beside the log shows the whole text.
        private static void Shorten(TextField field)
        {
            // Kept aside because each try below overwrites the field's text.
            string whole = field.Text;
            int fitting = 0;
            int tooMany = whole.Length;
            // Halves the range between a length taken to fit and one that does not. With 40
            // letters of which 13 fit, it tries 20, 10, 15, 12, 13 and 14 and ends with fitting at
            // 13.
            while (tooMany - fitting > 1)
            {
                int middle = (fitting + tooMany) / 2;
                field.Text = Begin(middle);
                if (Fits(field))
                    fitting = middle;
                else
                    tooMany = middle;
            }
            // The last try may have been one that was too long, as 14 is in that example, so the
            // best length is set again.
            field.Text = Begin(fitting);

            string Begin(int length) => $"{Keyboard.Cut(whole, length)}…";
        }
    }

    /// <summary>What somebody has said; of a stamp, its words.</summary>
    public class GvgChatLogViewPersonMessageWidget(string look) : GvgChatLogViewMessageWidget(look)
    {
        public override void SetChatLog(Chatlog log)
        {
            base.SetChatLog(log);
            Write("txtName", log.Name);
            // Without a stamp the message has to be a text message. An unknown stamp gives null,
            // which Write turns into an empty field.
            Write("txtMessage", log.Stamp is { } stamp ? WordsOf(stamp) : log.Message.As<ChatTextMessageData>().TextMessage);
        }

        /// <summary>
        /// A stamp id holds the set in the upper 16 bits and the image in the lower 16: set 2 with
        /// image 5 is 131077. The cast to ushort keeps a negative image number from spilling into
        /// the set's bits.
        /// </summary>
        private static string? WordsOf(int stampId) =>
            ServiceLocator
                .Get<ChatlogManager>()
                ?.StampList.FirstOrDefault(stamp => (stamp.StampSetId << 16 | (ushort)stamp.ImageNo) == stampId)
                ?.Code;
    }

    /// <summary>What has happened, in the colour of whom it concerns.</summary>
    public class GvgChatLogViewSystemMessageWidget() : GvgChatLogViewMessageWidget(Notice)
    {
        /// <summary>
        /// The member names are part of the field names, as in txtLogBlue, so renaming one breaks
        /// the binding.
        /// </summary>
        public enum ETextColor
        {
            Blue,
            Green,
            Orange,
            Purple,
            Red,
            White,
            Yellow,
        }

        /// <summary>
        /// The ranges rest on the numeric order of the categories; one inserted between their ends
        /// takes that colour, and one that no arm names becomes blue.
        /// </summary>
        public static ETextColor ColorOf(EChatSystemCategory category) =>
            category switch
            {
                >= EChatSystemCategory.Gvg_Battle_Start and <= EChatSystemCategory.Gvg_Battle_TimeUp_Before_01_Min =>
                    ETextColor.Orange,
                >= EChatSystemCategory.Gvg_Self_GetPoint and <= EChatSystemCategory.Gvg_Self_EndDebuff => ETextColor.White,
                EChatSystemCategory.Gvg_Enemy_GetPoint
                or EChatSystemCategory.Gvg_Enemy_Tactics
                or EChatSystemCategory.Gvg_Enemy_Retire => ETextColor.Red,
                _ => ETextColor.Blue,
            };

        public override void SetChatLog(Chatlog log)
        {
            base.SetChatLog(log);
            var message = log.Message.As<ChatSystemMessageData>();
            var shown = ColorOf(ChatSystemCategoryUtility.CategoryOf(message));
            Write("txtName", ChatSystemCategoryUtility.NameOf(message));
            // Each colour has a text field of its own; the message goes into one and the others
            // are emptied, so that no two texts overlap.
            foreach (var color in Enum.GetValues<ETextColor>())
                Write($"txtLog{color}", color == shown ? message.Message : "");
        }
    }
}
