using Vantrel.Gui;

namespace Menu;

/// <summary>What a list says that has nothing to show.</summary>
public class CommonScrollZeroItemWordWidget(string path) : FrameImage(path)
{
    private TextField mZeroItemWord = null!;

    public void SetZeroItemWord(string customWord) => mZeroItemWord.Text = customWord;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        mZeroItemWord = Bind<TextField>("mcPopupTxt");
    }
}
