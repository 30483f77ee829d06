/*
 * Ties scene names in code to the content: reflection gathers the SceneName constants, which must
 * exist as content paths, and a search of the game's sources finds names written out as plain
 * strings.
 */
using System.Reflection;
using Vantrel.Tests.Server;

namespace Vantrel.Tests.Menu;

public class SceneNameTests
{
    [Fact]
    public void WhoeverGoesToASceneNamesItByItsConstantAndFindsItInTheContent()
    {
        // GetField sees public fields only; types without one give null, which OfType drops.
        string[] names =
        [
            .. typeof(GameManager)
                .Assembly.GetTypes()
                .Select(type => type.GetField("SceneName"))
                .OfType<FieldInfo>()
                .Where(field => field.IsLiteral)
                .Select(field => (string)field.GetRawConstantValue()!),
        ];
        var content = new ContentLibrary(typeof(GameManager).Assembly);
        content.Add(ContentPack.ReadFolder(SampleWorld.ContentFolder));
        Assert.Empty(names.Except(content.Paths));

        // Lines that declare a constant are left out, as they must spell the name.
        var spelledOut =
            from file in Directory.GetFiles(Checkout.PathOf("src/Game"), "*.cs", SearchOption.AllDirectories)
            from line in File.ReadLines(file)
            where !line.Contains("SceneName = ") && names.Any(name => line.Contains($"\"{name}\""))
            select $"{Path.GetFileName(file)}: {line.Trim()}";
        Assert.Empty(spelledOut);
    }
}
