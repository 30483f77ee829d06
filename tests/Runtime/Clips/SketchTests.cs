/*
 * Checks that a ClipSketch adds children which widgets ask for and do not find, both to the
 * running screen and to the library file in a temporary folder. The test asks for names under
 * Test.swf:mcA twice, then compares the whole file with the expected lines.
 */
using Vantrel.Gui;
using Vantrel.Runtime.Clips;
using Vantrel.Tests.Gui;
using TextField = Vantrel.Gui.TextField;

namespace Vantrel.Tests;

public sealed class SketchTests
{
    [Fact]
    public void WhatAScreenMissesIsMadeAndNotedWhereItBelongs()
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            var file = Path.Combine(folder.FullName, "Test.mcl");
            File.WriteAllText(file, "sym mcA\n  mcWin clip 0,0\n    mcOld clip\n  mcLast clip\n\nsym mcB\n");
            using var game = new GuiGame(File.ReadAllText(file));
            App.Clips.Sketch = new ClipSketch(folder.FullName);

            // The second round asks for the same names again; the file compared afterwards must
            // still hold each new line once.
            for (int i = 0; i < 2; i++)
            {
                var screen = Widget.CreateWidget<FrameImage>("Test.swf:mcA");
                var window = screen.LoadWidgetByName<FrameImage>("mcWin")!;
                Assert.Equal("txtNew", window.LoadWidgetByName<TextField>("txtNew")!.Name);
                // Asking for a list, or for mcBg, makes nothing: both stay empty here and leave no
                // line in the file.
                Assert.Empty(window.LoadWidgetListByName<FrameImage>("mcPlace"));
                Assert.Null(screen.LoadWidgetByName<FrameImage>("mcBg"));
                var button = window.LoadWidgetByName<FrameImage>("mcPart")!.LoadWidgetByName<ButtonWidget>("mcBtn")!;
                Assert.True(button.MouseEnabled);
                Assert.NotNull(button.LoadWidgetByName<TextField>("txtPrice"));
            }
            // New lines go to the end of mcWin's block, before mcLast, indented by their depth.
            // The text inside the button can be found but gets no line.
            Assert.Equal(
                "sym mcA|  mcWin clip 0,0|    mcOld clip|    txtNew text 20,44 400x36 \"txtNew\" .onPaper|    mcPart clip 20,88|      mcBtn btn 20,0|  mcLast clip||sym mcB",
                string.Join('|', File.ReadAllLines(file))
            );
        }
        finally
        {
            folder.Delete(true);
        }
    }
}
