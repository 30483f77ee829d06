/*
 * Shows text input and output side by side. Two fields count their characters against a limit, a
 * chat field copies its line to a label by Enter or by the button, and two texts pass through one
 * TextCommandParser before they are shown.
 */
using Vantrel.Gui;

namespace Vantrel.DevTools;

/// <summary>Fields to write in, and a text with all that the markup of stories can do.</summary>
public class TextPage : GalleryPage
{
    private const int NameLimit = 8;
    private const int CommentLimit = 100;

    private const string Story = """
        [u]さん、ようこそ{星降|ほしふ}る{劇場|げきじょう}へ。
        ここは％％％{あなただけ|[UD]}の{舞台|ステージ}です。
        [c 1]赤い幕[c]が上がれば、[c 3]青い夜[c]のはじまり。
        {[i Adventure/txt_star]|ほし}を集めて、[f 3]{開演|かいえん}！[f]
        """;

    public TextPage()
        : base("テキスト", "ListGallery.swf:mcText")
    {
        BindCounted("mcName/txtInput", "txtNameCount", NameLimit, "ヒューゴ");
        BindCounted("mcComment/txtInput", "txtCommentCount", CommentLimit, "");

        var chat = InputWidget.BindBox(this, "mcChat/txtInput");
        Say("ここに送った言葉が届きます。");
        chat.SetInputType(EInputWidgetType.Chat);
        chat.OnEnterTriggeredCallback += Say;
        // After Enter the line is still in the field.
        BindButton(
            "mcSendBtn",
            () =>
            {
                // Must read the text before the next line empties the field.
                Say(chat.Text);
                chat.Text = "";
            }
        );

        var parser = new TextCommandParser();
        Bind<RubyedTextField>("txtStory").Show(parser.Parse(RubyedTextField.FONT_M, Story));
        Bind<RubyedTextField>("txtNight")
            .Show(parser.Parse(RubyedTextField.FONT_S, RubyedTextField.COLOR_BLACK_BG, "そして％％％{幕|まく}は下りる。"));
    }

    private void BindCounted(string path, string counter, int limit, string text)
    {
        var input = InputWidget.BindBox(this, path, limit);
        input.OnChangedCallback += _ => SetText(counter, $"{input.Text.Length}/{limit}");
        input.Text = text;
        // Called by hand so that the counter is right from the start: the name "ヒューゴ" gives "4/8".
        // The callback has to be attached before this.
        input.OnChanged();
    }

    private void Say(string line)
    {
        // An empty line keeps what was said last.
        if (line != "")
            Bind<InputWidget>("txtSaid").Text = line;
    }
}
