namespace Vantrel.Gui;

/// <summary>Lets a texture glide over its surface, round and round.</summary>
public class UVscroll : Component
{
    [Authored]
    public Vector2 m_scrollSpeed = new(0.1f, 0.1f);

    [Authored]
    public string m_textureProperty = "_MainTex";

    private Vector2 mOffset;
    private Material? mMaterial;
    private int mMainTexId;

    protected override void Start()
    {
        mMaterial = Get<Renderer>()?.Material;
        mMainTexId = OffsetOf(m_textureProperty);
        Set(mMaterial, mMainTexId, Vector2.Zero);
    }

    protected override void Update()
    {
        if (mMaterial != null)
        {
            mOffset = After(App.Clock.Time, m_scrollSpeed);
            Set(mMaterial, mMainTexId, mOffset);
        }
    }

    internal static int OffsetOf(string texture) => ShaderValues.Id(texture + "_ST");

    internal static Vector2 After(float seconds, Vector2 speed) =>
        new(Scalars.Repeat(seconds * speed.X, 1), Scalars.Repeat(seconds * speed.Y, 1));

    // The property holds the scale in its first half and the offset in its second.
    internal static void Set(Material? material, int id, Vector2 offset)
    {
        if (material == null)
            return;
        var scale = material.TryGet(id, out Vector4 placed) ? new Vector2(placed.X, placed.Y) : Vector2.One;
        material.Set(id, new Vector4(scale, offset.X, offset.Y));
    }
}

/// <summary>The same for the second texture of a material that may be exchanged while it is shown.</summary>
public class UVscrollTest : Component
{
    private static readonly int sOffset = UVscroll.OffsetOf("_MainTex0");

    [Authored]
    public float scrollSpeedX = 0.1f;

    [Authored]
    public float scrollSpeedY = 0.1f;

    protected override void Start() => UVscroll.Set(Get<Renderer>()?.Material, sOffset, Vector2.Zero);

    protected override void Update() =>
        UVscroll.Set(Get<Renderer>()?.Material, sOffset, UVscroll.After(App.Clock.Time, new Vector2(scrollSpeedX, scrollSpeedY)));
}
