using Raylib_cs;
using Vantrel.Runtime.Clips;

namespace Vantrel.Runtime.Device;

/// <summary>Draws the quads of the clips over the game's picture.</summary>
internal sealed unsafe class ClipRenderer(TextureStore textures)
{
    // The indices have 16 bits.
    private const int QuadsPerCall = (ushort.MaxValue + 1) / 4;

    private static readonly int[] sTriangles = [0, 1, 2, 0, 2, 3];

    private static ReadOnlySpan<byte> VertexShader =>
        """
        #version 330
        layout(location = 0) in vec2 place;
        layout(location = 1) in vec2 uv;
        layout(location = 2) in vec4 tint;
        uniform vec4 view;
        out vec2 fragmentUv;
        out vec4 fragmentTint;
        void main() {
            gl_Position = vec4(place * view.xy + view.zw, 0, 1);
            fragmentUv = uv;
            fragmentTint = tint;
        }
        """u8;

    // One texture for each call: without a graphics card, a choice among several costs as much as reading them all.
    private static ReadOnlySpan<byte> FragmentShader =>
        """
        #version 330
        in vec2 fragmentUv;
        in vec4 fragmentTint;
        uniform sampler2D picture;
        uniform float isPremultiplied;
        out vec4 colour;
        void main() {
            vec4 found = texture(picture, fragmentUv);
            colour = vec4(found.rgb * max(found.a, isPremultiplied), found.a) * fragmentTint;
        }
        """u8;

    private uint mShader,
        mArray,
        mVertices,
        mIndices;
    private int mCapacity;
    private int mView,
        mIsPremultiplied;

    /// <param name="corner">Where the picture begins on what it is drawn on.</param>
    /// <param name="size">The size of what it is drawn on.</param>
    public void Draw(DrawList list, Vector2 corner, Vector2 size)
    {
        if (list.Vertices.Length == 0)
            return;
        Rlgl.DrawRenderBatchActive();
        if (mShader == 0)
            Prepare();
        Upload(list.Vertices);
        BeginState(corner, size);
        for (int i = 0; i < list.Batches.Count; i++)
            Draw(list.Batches[i]);
        EndState();
    }

    private void Prepare()
    {
        fixed (
            byte* vertex = VertexShader,
                fragment = FragmentShader
        )
            mShader = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        mView = Uniform("view"u8);
        mIsPremultiplied = Uniform("isPremultiplied"u8);

        var indices = new ushort[QuadsPerCall * sTriangles.Length];
        for (int i = 0; i < indices.Length; i++)
            indices[i] = (ushort)(i / sTriangles.Length * 4 + sTriangles[i % sTriangles.Length]);
        mArray = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(mArray);
        fixed (ushort* first = indices)
            mIndices = Rlgl.LoadVertexBufferElement(first, indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    private int Uniform(ReadOnlySpan<byte> name)
    {
        fixed (byte* first = name)
            return Rlgl.GetLocationUniform(mShader, (sbyte*)first);
    }

    private void Upload(ReadOnlySpan<ClipVertex> vertices)
    {
        fixed (ClipVertex* first = vertices)
        {
            if (vertices.Length <= mCapacity)
            {
                Rlgl.UpdateVertexBuffer(mVertices, first, vertices.Length * sizeof(ClipVertex), 0);
                return;
            }
            if (mVertices != 0)
                Rlgl.UnloadVertexBuffer(mVertices);
            mCapacity = vertices.Length * 3 / 2;
            mVertices = Rlgl.LoadVertexBuffer(null, mCapacity * sizeof(ClipVertex), true);
            Rlgl.UpdateVertexBuffer(mVertices, first, vertices.Length * sizeof(ClipVertex), 0);
        }
    }

    private void BeginState(Vector2 corner, Vector2 size)
    {
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableShader(mShader);
        Rlgl.ActiveTextureSlot(0);
        var place = new Vector4(2 / size.X, -2 / size.Y, corner.X * 2 / size.X - 1, 1 - corner.Y * 2 / size.Y);
        Rlgl.SetUniform(mView, &place, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.EnableVertexArray(mArray);
        Rlgl.EnableVertexBuffer(mVertices);
        Rlgl.EnableVertexBufferElement(mIndices);
    }

    private void Draw(DrawBatch batch)
    {
        float isPremultiplied = batch.Texture.IsPremultiplied ? 1 : 0;
        Rlgl.EnableTexture(textures.Id(batch.Texture));
        Rlgl.SetUniform(mIsPremultiplied, &isPremultiplied, (int)ShaderUniformDataType.Float, 1);
        for (int done = 0; done < batch.Quads; done += QuadsPerCall)
            DrawQuads(batch.FirstQuad + done, Math.Min(batch.Quads - done, QuadsPerCall));
    }

    private static void DrawQuads(int first, int count)
    {
        int start = first * 4 * sizeof(ClipVertex);
        SetAttribute(0, 2, Rlgl.FLOAT, false, start);
        SetAttribute(1, 2, Rlgl.FLOAT, false, start + 8);
        SetAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, start + 16);
        Rlgl.DrawVertexArrayElements(0, count * sTriangles.Length, null);
    }

    private static void SetAttribute(uint index, int size, int type, bool isNormalised, int offset)
    {
        Rlgl.SetVertexAttribute(index, size, type, isNormalised, sizeof(ClipVertex), offset);
        Rlgl.EnableVertexAttribute(index);
    }

    private static void EndState()
    {
        Rlgl.DisableTexture();
        Rlgl.DisableVertexArray();
        Rlgl.DisableVertexBuffer();
        Rlgl.DisableVertexBufferElement();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableBackfaceCulling();
    }
}
