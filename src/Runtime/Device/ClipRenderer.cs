using Raylib_cs;
using Vantrel.Runtime.Clips;

namespace Vantrel.Runtime.Device;

/// <summary>Draws the quads of the clips over the game's picture.</summary>
internal sealed unsafe class ClipRenderer(TextureStore textures)
{
    // The indices have 16 bits.
    private const int QuadsPerCall = (ushort.MaxValue + 1) / 4;

    private static readonly int[] sTriangles = [0, 1, 2, 0, 2, 3];

    private static ReadOnlySpan<byte> VertexShader => """
        #version 330
        layout(location = 0) in vec2 place;
        layout(location = 1) in vec2 uv;
        layout(location = 2) in vec4 tint;
        layout(location = 3) in float source;
        uniform vec4 view;
        out vec2 fragmentUv;
        out vec4 fragmentTint;
        flat out int fragmentSource;
        void main() {
            gl_Position = vec4(place * view.xy + view.zw, 0, 1);
            fragmentUv = uv;
            fragmentTint = tint;
            fragmentSource = int(source);
        }
        """u8;

    private static ReadOnlySpan<byte> FragmentShader => """
        #version 330
        in vec2 fragmentUv;
        in vec4 fragmentTint;
        flat in int fragmentSource;
        uniform sampler2D t0, t1, t2, t3, t4, t5, t6, t7;
        out vec4 colour;
        vec4 texel(int source) {
            switch (source) {
                case 0: return texture(t0, fragmentUv);
                case 1: return texture(t1, fragmentUv);
                case 2: return texture(t2, fragmentUv);
                case 3: return texture(t3, fragmentUv);
                case 4: return texture(t4, fragmentUv);
                case 5: return texture(t5, fragmentUv);
                case 6: return texture(t6, fragmentUv);
                default: return texture(t7, fragmentUv);
            }
        }
        void main() {
            vec4 found = texel(fragmentSource & 7);
            if (fragmentSource > 7) found.rgb *= found.a;
            colour = found * fragmentTint;
        }
        """u8;

    private readonly uint[] mIds = new uint[DrawBatch.MostTextures];
    private uint mShader, mArray, mVertices, mIndices;
    private int mCapacity;
    private int mView;

    /// <param name="corner">Where the picture begins on what it is drawn on.</param>
    /// <param name="size">The size of what it is drawn on.</param>
    public void Draw(DrawList list, Vector2 corner, Vector2 size)
    {
        if (list.Vertices.Length == 0) return;
        Rlgl.DrawRenderBatchActive();
        if (mShader == 0) Prepare();
        Upload(list.Vertices);
        BeginState(corner, size);
        foreach (var batch in list.Batches)
        {
            Bind(batch);
            for (int done = 0; done < batch.Quads; done += QuadsPerCall)
                DrawQuads(batch.FirstQuad + done, Math.Min(batch.Quads - done, QuadsPerCall));
        }
        EndState();
    }

    private void Prepare()
    {
        fixed (byte* vertex = VertexShader, fragment = FragmentShader) mShader = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        mView = Uniform("view"u8);
        Rlgl.EnableShader(mShader);
        for (int i = 0; i < DrawBatch.MostTextures; i++)
            Rlgl.SetUniform(Uniform([(byte)'t', (byte)('0' + i), 0]), &i, (int)ShaderUniformDataType.Int, 1);

        var indices = new ushort[QuadsPerCall * sTriangles.Length];
        for (int i = 0; i < indices.Length; i++)
            indices[i] = (ushort)(i / sTriangles.Length * 4 + sTriangles[i % sTriangles.Length]);
        mArray = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(mArray);
        fixed (ushort* first = indices) mIndices = Rlgl.LoadVertexBufferElement(first, indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    private int Uniform(ReadOnlySpan<byte> name)
    {
        fixed (byte* first = name) return Rlgl.GetLocationUniform(mShader, (sbyte*)first);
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
            if (mVertices != 0) Rlgl.UnloadVertexBuffer(mVertices);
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
        var place = new Vector4(2 / size.X, -2 / size.Y, corner.X * 2 / size.X - 1, 1 - corner.Y * 2 / size.Y);
        Rlgl.SetUniform(mView, &place, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.EnableVertexArray(mArray);
        Rlgl.EnableVertexBuffer(mVertices);
        Rlgl.EnableVertexBufferElement(mIndices);
    }

    private void Bind(DrawBatch batch)
    {
        // A texture may be sent to the card here, which must not disturb those that are bound already.
        for (int i = 0; i < batch.Textures.Count; i++) mIds[i] = textures.Id(batch.Textures[i]);
        for (int i = 0; i < batch.Textures.Count; i++)
        {
            Rlgl.ActiveTextureSlot(i);
            Rlgl.EnableTexture(mIds[i]);
        }
    }

    private static void DrawQuads(int first, int count)
    {
        int start = first * 4 * sizeof(ClipVertex);
        SetAttribute(0, 2, Rlgl.FLOAT, false, start);
        SetAttribute(1, 2, Rlgl.FLOAT, false, start + 8);
        SetAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, start + 16);
        SetAttribute(3, 1, Rlgl.FLOAT, false, start + 20);
        Rlgl.DrawVertexArrayElements(0, count * sTriangles.Length, null);
    }

    private static void SetAttribute(uint index, int size, int type, bool isNormalised, int offset)
    {
        Rlgl.SetVertexAttribute(index, size, type, isNormalised, sizeof(ClipVertex), offset);
        Rlgl.EnableVertexAttribute(index);
    }

    private static void EndState()
    {
        for (int i = DrawBatch.MostTextures - 1; i >= 0; i--)
        {
            Rlgl.ActiveTextureSlot(i);
            Rlgl.DisableTexture();
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableVertexBuffer();
        Rlgl.DisableVertexBufferElement();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableBackfaceCulling();
    }
}
