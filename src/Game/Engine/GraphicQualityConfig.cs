/*
 * Maps the device model to a quality level through a table read once from the built-in
 * devices.txt, and falls back to DefaultQuality for a model not listed there. Keys must be written
 * as DeviceInfoUtility returns them, which is the last word of the model name.
 */
using GraphicQualityType = Vantrel.Engine.GameConfig.GraphicQualityType;

namespace Vantrel.Engine;

/// <summary>The graphics quality that suits this device, by the list of models that is built into the program.</summary>
public static class GraphicQualityConfig
{
    public const GraphicQualityType DefaultQuality = GraphicQualityType.Middle;

    private static readonly Dictionary<string, GraphicQualityType> sQualityTable = ReadTable();

    public static GraphicQualityType GetPreferredQuality() =>
        sQualityTable.GetValueOrDefault(DeviceInfoUtility.GetDeviceModel(), DefaultQuality);

    private static Dictionary<string, GraphicQualityType> ReadTable()
    {
        using var reader = BuiltInText.Open(typeof(GraphicQualityConfig), "devices.txt");
        var table = new Dictionary<string, GraphicQualityType>();
        while (reader.ReadLine() is { } line)
        {
            if (line.StartsWith('#'))
                continue;
            // The first word is the quality, the rest are models: "Middle A1 B2" puts A1 and B2 at
            // Middle.
            string[] words = line.Split(' ');
            // A model may be listed only once, since Add throws on a repeated key.
            foreach (string model in words[1..])
                table.Add(model, Enum.Parse<GraphicQualityType>(words[0]));
        }
        return table;
    }
}
