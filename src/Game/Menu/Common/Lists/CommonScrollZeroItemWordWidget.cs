using Vantrel.Gui;

namespace Menu;

/// <summary>What a list says that has nothing to show.</summary>
public class CommonScrollZeroItemWordWidget : FrameImage
{
    private readonly TextField mZeroItemWord;

    public CommonScrollZeroItemWordWidget(string path)
        : base(path)
    {
        mZeroItemWord = Bind<TextField>("mcPopupTxt");
    }

    public void SetZeroItemWord(string customWord) => mZeroItemWord.Text = customWord;
}
