/*
 * Turns a written chord into a root, a bass and tone offsets, and from these into note numbers in
 * which the c of octave 4 is 60. Chords come only from Parse, which returns null for what it does
 * not know. After that, Tone picks single degrees for melodies and basses, while Tones gives the
 * whole chord within one octave.
 */
using System.Text.RegularExpressions;

namespace Vantrel.Runtime.Audio;

/// <summary>A chord as written, such as Am7 or G/B.</summary>
internal sealed partial class Chord
{
    private const int Octave = 12;

    /// <summary>
    /// Half tones above the root. Tone picks by position, so the order counts: second is what
    /// degree 3 plays, even where that is the fourth of a sus4.
    /// </summary>
    private static readonly Dictionary<string, int[]> sKinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["6"] = [0, 4, 7, 9],
        ["add9"] = [0, 4, 7, 14],
        ["sus4"] = [0, 5, 7],
        ["sus2"] = [0, 2, 7],
        ["dim"] = [0, 3, 6],
        ["aug"] = [0, 4, 8],
        ["m7b5"] = [0, 3, 6, 10],
        ["5"] = [0, 7, 12],
    };

    private readonly int mRoot;
    private readonly int mBass;
    private readonly int[] mTones;

    private Chord(int root, int bass, int[] tones)
    {
        mRoot = root;
        mBass = bass;
        mTones = tones;
    }

    public static Chord? Parse(string text)
    {
        var match = Pattern().Match(text);
        if (!match.Success || !sKinds.TryGetValue(match.Groups[2].Value, out var tones))
            return null;
        int root = PitchClass(match.Groups[1].Value);
        return new Chord(root, match.Groups[3].Success ? PitchClass(match.Groups[3].Value) : root, tones);
    }

    /// <summary>A letter with # or b as half tones above c.</summary>
    public static int PitchClass(string name)
    {
        int tone = char.ToLowerInvariant(name[0]) switch
        {
            'c' => 0,
            'd' => 2,
            'e' => 4,
            'f' => 5,
            'g' => 7,
            'a' => 9,
            _ => 11,
        };
        // The first letter is skipped when flats are counted, since it may itself be a b: Bb is 11
        // - 1 = 10. Adding an octave keeps Cb from going negative: 0 - 1 + 12 = 11.
        return (tone + name.Count(c => c == '#') - name.Skip(1).Count(c => c == 'b') + Octave) % Octave;
    }

    /// <summary>The tone of a degree, counted as in a scale: 1, 3, 5, 7, then 8, 10, 12 an octave above. 0 is the bass.</summary>
    public int Tone(int degree, int octave)
    {
        int lowest = (octave + 1) * Octave;
        if (degree == 0)
            return lowest + mBass;
        // Degree 10 gives above 1, step 2 and index 1: the third, an octave up. An even degree
        // falls to the chord tone below it, so 2 plays the root.
        int above = (degree - 1) / 7;
        int step = (degree - 1) % 7;
        int index = step / 2;
        // A chord of three tones has no seventh; degree 7 then plays the root an octave higher.
        int tone = index < mTones.Length ? mTones[index] : Octave;
        return lowest + mRoot + tone + above * Octave;
    }

    /// <summary>All tones close together, which lets one chord flow into the next.</summary>
    public IEnumerable<int> Tones(int octave)
    {
        // The window begins at the g below c, 55 for octave 4, and each tone is folded into 55 to
        // 66: C gives 60, 64, 55. The second + Octave is needed because % keeps the sign of a
        // negative number.
        int lowest = (octave + 1) * Octave - 5;
        return mTones.Select(tone => lowest + (((mRoot + tone - lowest) % Octave) + Octave) % Octave);
    }

    [GeneratedRegex("^([A-G][#b]?)([a-z0-9]*)(?:/([A-G][#b]?))?$")]
    private static partial Regex Pattern();
}
