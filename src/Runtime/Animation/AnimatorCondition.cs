/*
 * Parses a rule's text once into tests joined by '&' and checks them against the values an
 * animator passes in. The tests stay fixed, so animators that share a controller can share a
 * condition. Holds changes those values when it succeeds, so Uses, which only looks, is asked
 * first.
 */
using System.Globalization;

namespace Vantrel.Runtime;

/// <summary>Tests on an animator's parameters, all of which must hold.</summary>
internal sealed class AnimatorCondition
{
    private readonly (int Parameter, char Test, float Value)[] mTests;

    public AnimatorCondition(string text) => mTests = [.. text.Split('&', StringSplitOptions.TrimEntries).Select(Read)];

    public bool Uses(HashSet<int> triggers)
    {
        foreach (var test in mTests)
            if (triggers.Contains(test.Parameter))
                return true;
        return false;
    }

    /// <summary>A trigger that led on is used up.</summary>
    public bool Holds(Dictionary<int, float> values, HashSet<int> triggers)
    {
        foreach (var (parameter, test, value) in mTests)
        {
            // A parameter without a value counts as 0.
            float now = values.GetValueOrDefault(parameter);
            bool holds = test switch
            {
                '=' => now == value,
                '>' => now > value,
                '<' => now < value,
                _ => now != value,
            };
            if (!holds)
                return false;
        }
        // Cleared only after every test has passed, so a failed condition leaves its triggers set
        // for a later rule or step.
        foreach (var (parameter, _, _) in mTests)
            if (triggers.Contains(parameter))
                values[parameter] = 0;
        return true;
    }

    /// <summary>
    /// "speed&gt;0.1" becomes '&gt;' with 0.1, "!wait" becomes '=' with 0, and a bare "attack1"
    /// becomes '!' with 0, which Holds takes as not equal.
    /// </summary>
    private static (int, char, float) Read(string text)
    {
        int cut = text.IndexOfAny(['=', '>', '<']);
        if (cut > 0)
            return (Animator.Hash(text[..cut].Trim()), text[cut], float.Parse(text[(cut + 1)..], CultureInfo.InvariantCulture));
        return text.StartsWith('!') ? (Animator.Hash(text[1..]), '=', 0) : (Animator.Hash(text), '!', 0);
    }
}
