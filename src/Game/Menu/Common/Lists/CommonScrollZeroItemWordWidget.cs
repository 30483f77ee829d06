using Vantrel.Gui;

namespace Menu;

/// <summary>What a list says that has nothing to show.</summary>
public class CommonScrollZeroItemWordWidget(string path) : FrameImage(path)
{
    private TextField zeroItemWord = null!;

    public void SetZeroItemWord(string customWord) => zeroItemWord.Text = customWord;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        zeroItemWord = Bind<TextField>("mcPopupTxt");
    }
}
