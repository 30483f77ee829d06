/*
 * Compiles a shader from built-in text and feeds its uniforms from the values of materials and the
 * like. The constructor reads the declarations out of the same text and keeps those that the
 * linked program still has as inputs. For each draw, Use comes first and then one of the Set
 * methods, which walk through the inputs and give each sampler the next texture slot. AddInputs
 * walks through the same inputs but only hashes them, so that a caller can tell whether a draw
 * would read the same as before.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Silk.NET.OpenGL;
using static Vantrel.Runtime.Device.Card;

namespace Vantrel.Runtime.Device;

/// <summary>What a program is compiled without. A software renderer pays for every texture in it, even behind an "if".</summary>
[Flags]
internal enum Omitted
{
    /// <summary>
    /// Each of the others is a bit of its own, so they can be combined: Picture with Shadows is 5
    /// and defines both NO_PICTURE and NO_SHADOWS.
    /// </summary>
    Nothing = 0,
    Picture = 1,
    Face = 2,
    Shadows = 4,
}

/// <summary>A shader on the graphics card, and the values that it asks for.</summary>
internal sealed partial class GlProgram
{
    // A shader that mixes pictures asks of each whether its colours are multiplied by their opacity.
    private const string Flag = "_IsPremultiplied";

    /// <summary>Stands for a picture that nobody gives.</summary>
    private static readonly Texture sWhite = White();

    private readonly uint mId;
    private readonly List<Input> mInputs = [];
    private readonly List<PictureKind> mPictures = [];

    /// <summary>
    /// The name may carry a pass behind a "#": one that ends in "#2" loads the source named before
    /// the sign and defines PASS 2.
    /// </summary>
    public GlProgram(string name, Omitted omitted)
    {
        Name = name;
        Omitted = omitted;
        var parts = name.Split('#');
        string common = Source("Common");
        string own = Source(parts[0]);
        if (parts.Length > 1)
            common = Defining(common, $"PASS {parts[1]}");
        if (omitted.HasFlag(Omitted.Picture))
            common = Defining(common, "NO_PICTURE");
        if (omitted.HasFlag(Omitted.Face))
            common = Defining(common, "NO_FACE");
        if (omitted.HasFlag(Omitted.Shadows))
            common = Defining(common, "NO_SHADOWS");
        // Both stages come from the same text; VERTEX is defined only for the first.
        mId = Compile(Defining(common, "VERTEX") + own, common + own);
        foreach (Match declaration in Declaration().Matches(common + own))
            AddInput(declaration);
        // Asks the linked program and not its text, since a uniform that is declared but unused
        // has the location -1.
        TakesShadows = Gl.GetUniformLocation(mId, "uShadows") >= 0;
    }

    public string Name { get; }
    public Omitted Omitted { get; }
    public bool TakesShadows { get; }

    /// <summary>Of what kinds the pictures are that it has now.</summary>
    public IReadOnlyList<PictureKind> Pictures => mPictures;

    public void Delete() => Gl.DeleteProgram(mId);

    public void Use()
    {
        // The Set methods append to this list, so it starts empty at each use. They also rely on
        // the next call, because uniforms go to the program in use.
        mPictures.Clear();
        Gl.UseProgram(mId);
    }

    /// <summary>Hands over each value from the first source that has it.</summary>
    public void Set(TextureStore textures, params ReadOnlySpan<ShaderValues?> sources)
    {
        int slot = 0;
        foreach (var (id, location, type, fallback, picture) in mInputs)
        {
            // Comes before the types, since no source gives this number: it follows from the
            // picture that is found, and is 0 without one.
            if (picture != 0)
                Gl.Uniform1(location, Find(picture, sources) is { IsPremultiplied: true } ? 1f : 0);
            else if (type == "sampler2D")
                SetTexture(textures, Find(id, sources), location, slot++);
            else if (type == "mat4")
                SetMatrix(id, location, sources);
            else
                SetNumbers(location, type, FindNumbers(id, fallback, sources));
        }
    }

    /// <summary>Hands over only pictures, in the order in which the shader asks for them.</summary>
    public void Set(TextureStore textures, ReadOnlySpan<Texture?> pictures)
    {
        // Samplers beyond the end of the list keep what they had, while a null within it becomes
        // the white texture.
        int slot = 0;
        foreach (var input in mInputs)
            if (input.Type == "sampler2D" && slot < pictures.Length)
                SetTexture(textures, pictures[slot], input.Location, slot++);
    }

    /// <summary>Adds all that the program would read; false if that is a render texture, whose changes nobody counts.</summary>
    public bool AddInputs(ref HashCode hash, params ReadOnlySpan<ShaderValues?> sources)
    {
        hash.Add(mId);
        foreach (var (id, _, type, fallback, _) in mInputs)
            if (type == "sampler2D")
            {
                var texture = Find(id, sources);
                // The hash is only partly filled by then, so the caller must not use it.
                if (texture is { IsRenderTarget: true })
                    return false;
                // The version makes changed pixels count. Disposal counts too, because a disposed
                // texture is drawn as white.
                hash.Add((texture, texture?.Version, texture?.IsDisposed));
            }
            else if (type == "mat4")
                hash.Add(FindMatrix(id, sources));
            else
                hash.Add(FindNumbers(id, fallback, sources));
        return true;
    }

    /// <summary>
    /// GLSL wants #version before all else, so the symbol goes on the line after it. A source
    /// without exactly this text stays as it is.
    /// </summary>
    private static string Defining(string source, string symbol) =>
        source.Replace("#version 330", $"#version 330\n#define {symbol}");

    private void AddInput(Match declaration)
    {
        string name = declaration.Groups["name"].Value;
        int location = Gl.GetUniformLocation(mId, name);
        if (location < 0)
            return; // the compiler drops what a shader does not use
        // "_MainTex_IsPremultiplied", for example, gets the id of "_MainTex" as its Picture; a
        // name without that ending gets 0.
        mInputs.Add(
            new Input(
                ShaderValues.Id(name),
                location,
                declaration.Groups["type"].Value,
                Numbers(declaration.Groups["value"].Value),
                Picture: name.EndsWith(Flag, StringComparison.Ordinal) ? ShaderValues.Id(name[..^Flag.Length]) : 0
            )
        );
    }

    private static void SetNumbers(int location, string type, Vector4 value)
    {
        if (type == "float")
            Gl.Uniform1(location, value.X);
        else if (type == "vec2")
            Gl.Uniform2(location, value.X, value.Y);
        else if (type == "vec3")
            Gl.Uniform3(location, value.X, value.Y, value.Z);
        else
            Gl.Uniform4(location, value.X, value.Y, value.Z, value.W);
    }

    private static Vector4 FindNumbers(int id, Vector4 fallback, ReadOnlySpan<ShaderValues?> sources)
    {
        foreach (var source in sources)
            if (source != null && source.TryGet(id, out Vector4 found))
                return found;
        // The default is uploaded like a found value, because a program keeps its uniforms between
        // draws and would otherwise show those of the last material.
        return fallback;
    }

    private void SetTexture(TextureStore textures, Texture? texture, int location, int slot)
    {
        var picture = texture is { IsDisposed: false } ? texture : sWhite;
        // Notes the kind of what is really bound, which is the white texture's where the given one
        // is missing or disposed.
        mPictures.Add(PictureKinds.KindOf(picture));
        Gl.ActiveTexture(TextureUnit.Texture0 + slot);
        Gl.BindTexture(TextureTarget.Texture2D, textures.Id(picture));
        Gl.Uniform1(location, slot);
    }

    public static Texture? Find(int id, params ReadOnlySpan<ShaderValues?> sources)
    {
        // A source that knows the id but holds a null texture does not end the search.
        foreach (var source in sources)
            if (source != null && source.TryGet(id, out Texture? texture) && texture != null)
                return texture;
        return null;
    }

    private static void SetMatrix(int id, int location, ReadOnlySpan<ShaderValues?> sources)
    {
        // A matrix that no source has is not set, so the program keeps what it held. M11 is the
        // first of sixteen floats in a row; untransposed, the rows of the matrix become the
        // shader's columns.
        if (FindMatrix(id, sources) is { } value)
            Gl.UniformMatrix4(location, 1, false, in value.M11);
    }

    private static Matrix4x4? FindMatrix(int id, ReadOnlySpan<ShaderValues?> sources)
    {
        foreach (var source in sources)
            if (source != null && source.TryGet(id, out Matrix4x4 value))
                return value;
        return null;
    }

    private static Texture White()
    {
        var white = new Texture(1, 1) { IsSmooth = false, Repeats = true };
        white.Pixels.AsSpan().Fill(byte.MaxValue);
        return white;
    }

    private static string Source(string name)
    {
        using var reader = BuiltInText.Open(typeof(GlProgram), name);
        return reader.ReadToEnd();
    }

    private static Vector4 Numbers(string text)
    {
        // "vec3(1.0, 0.5, 0.25)" gives (1, 0.5, 0.25, 0), and a declaration without a value gives
        // zeros. A fifth number would throw.
        var value = Vector4.Zero;
        int index = 0;
        foreach (Match number in Number().Matches(text))
            value[index++] = float.Parse(number.Value, CultureInfo.InvariantCulture);
        return value;
    }

    /// <summary>
    /// Matches only at the start of a line, and only a single value: "uniform mat4 uBones[4];" does
    /// not match and so is no input.
    /// </summary>
    [GeneratedRegex(@"^uniform (?<type>\w+) (?<name>\w+)(?: = (?<value>[^;]+))?;", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    /// <summary>
    /// The point is required, or the 3 of "vec3" would count as a number. A default of one
    /// therefore has to be written 1.0.
    /// </summary>
    [GeneratedRegex(@"-?\d+\.\d+")]
    private static partial Regex Number();

    /// <summary>A value that the shader asks for.</summary>
    /// <param name="Default">What it is where nobody gives it.</param>
    /// <param name="Picture">The picture about which the value says something; 0 for none.</param>
    private readonly record struct Input(int Id, int Location, string Type, Vector4 Default, int Picture);
}
