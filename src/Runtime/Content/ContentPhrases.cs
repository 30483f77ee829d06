namespace Vantrel.Runtime;

/// <summary>
/// Runs of list items that have a name, so that they are written once. "Wait frames": [...] is used as the item ["!Wait", 12],
/// and says $frames where that value stands. A phrase may use others.
/// </summary>
internal sealed class ContentPhrases
{
    private const char Mark = '!';
    private const int MostDepth = 16;

    private readonly Dictionary<string, (string[] Parameters, ContentNode Items)> mPhrases = [];

    public ContentPhrases(ContentNode phrases)
    {
        if (!phrases.IsObject)
            throw phrases.Error("Phrases are listed by name, in { }.");
        foreach (var (head, items) in phrases.Fields)
        {
            var words = head.Split(' ');
            if (!items.IsList)
                throw items.Error("A phrase is a list, in [ ].");
            if (!mPhrases.TryAdd(words[0], (words[1..], items)))
                throw items.Error($"The phrase {words[0]} exists already.");
        }
    }

    public static bool IsUse(ContentNode node) => node.Items is [{ IsText: true, Text: [Mark, ..] }, ..];

    /// <summary>Spells out every use in and below a value.</summary>
    public void Expand(ContentNode node, int depth = 0)
    {
        foreach (var field in node.Fields.Values)
            Expand(field, depth);
        for (int i = 0; i < node.Items.Count; i++)
        {
            if (!IsUse(node.Items[i]))
            {
                Expand(node.Items[i], depth);
                continue;
            }
            var spelt = Spell(node.Items[i], depth);
            node.Items.RemoveAt(i);
            node.Items.InsertRange(i, spelt);
            i += spelt.Count - 1;
        }
    }

    private List<ContentNode> Spell(ContentNode use, int depth)
    {
        string name = use.Items[0].Text[1..];
        if (!mPhrases.TryGetValue(name, out var phrase))
            throw use.Error($"There is no phrase {name}.");
        if (use.Items.Count - 1 != phrase.Parameters.Length)
            throw use.Error($"{name} takes: {string.Join(", ", phrase.Parameters)}.");
        if (depth > MostDepth)
            throw use.Error($"The phrase {name} is made of itself.");
        var spelt = ContentTables.Fill(phrase.Items, phrase.Parameters.Zip(use.Items.Skip(1)));
        Expand(spelt, depth + 1);
        return spelt.Items;
    }
}
