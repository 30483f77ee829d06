/*
 * Stores shader inputs under numbers instead of names, in one dictionary each for vectors,
 * matrices and textures. The overloads that take a name turn it into its number through Id and go
 * on to those that take a number. As the kinds are stored apart, one id can hold a value of each
 * at once.
 */
using System.Collections.Concurrent;

namespace Vantrel.Runtime;

/// <summary>Values that a shader reads by the names of its properties.</summary>
public class ShaderValues
{
    /// <summary>
    /// Shared by all instances, so a number means the same name everywhere. Threads that race for a
    /// new name may use up several numbers, but all receive the one that was stored.
    /// </summary>
    private static readonly ConcurrentDictionary<string, int> sIds = new();
    private static int sLastId;

    private Dictionary<int, Vector4> mVectors = [];
    private Dictionary<int, Matrix4x4> mMatrices = [];
    private Dictionary<int, Texture?> mTextures = [];

    /// <summary>All pictures that the shader reads.</summary>
    internal IEnumerable<Texture> Pictures => mTextures.Values.OfType<Texture>();

    /// <summary>The number that stands for a property's name; look it up once.</summary>
    public static int Id(string name) => sIds.GetOrAdd(name, static _ => Interlocked.Increment(ref sLastId));

    /// <summary>
    /// A number shares its place with vectors and colours: 0.5 becomes (0.5, 0, 0, 0) and replaces
    /// either under the same id.
    /// </summary>
    public void Set(int id, float value) => mVectors[id] = new Vector4(value, 0, 0, 0);

    public void Set(int id, Vector4 value) => mVectors[id] = value;

    public void Set(int id, Colour value) => mVectors[id] = new Vector4(value.R, value.G, value.B, value.A);

    public void Set(int id, in Matrix4x4 value) => mMatrices[id] = value;

    /// <summary>
    /// A null stays as an entry, so TryGet returns true with a null texture, unlike for an id that
    /// was never set.
    /// </summary>
    public void Set(int id, Texture? value) => mTextures[id] = value;

    public void Set(string name, float value) => Set(Id(name), value);

    public void Set(string name, Vector4 value) => Set(Id(name), value);

    public void Set(string name, Colour value) => Set(Id(name), value);

    public void Set(string name, in Matrix4x4 value) => Set(Id(name), value);

    public void Set(string name, Texture? value) => Set(Id(name), value);

    public float Float(string name) => Vector(name).X;

    public Vector4 Vector(string name) => TryGet(Id(name), out Vector4 value) ? value : default;

    public Texture? Texture(string name) => TryGet(Id(name), out Texture? value) ? value : null;

    public bool TryGet(int id, out Vector4 value) => mVectors.TryGetValue(id, out value);

    public bool TryGet(int id, out Matrix4x4 value) => mMatrices.TryGetValue(id, out value);

    public bool TryGet(int id, out Texture? value) => mTextures.TryGetValue(id, out value);

    /// <summary>Takes back a number, vector or colour, so that the next source of values is asked again.</summary>
    public void Remove(int id) => mVectors.Remove(id);

    public void Clear()
    {
        mVectors.Clear();
        mMatrices.Clear();
        mTextures.Clear();
    }

    protected void CopyTo(ShaderValues copy)
    {
        // New dictionaries keep later changes apart, while the textures in them are shared. What
        // the copy held before is dropped.
        copy.mVectors = new(mVectors);
        copy.mMatrices = new(mMatrices);
        copy.mTextures = new(mTextures);
    }
}
