using Silk.NET.OpenGL;
using Vantrel.Runtime.Clips;
using static Vantrel.Runtime.Device.Card;

namespace Vantrel.Runtime.Device;

/// <summary>Draws the quads of the clips over the game's picture.</summary>
internal sealed unsafe class ClipRenderer(TextureStore textures)
{
    // The indices have 16 bits.
    private const int QuadsPerCall = (ushort.MaxValue + 1) / 4;

    private const string VertexShader = """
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
        """;

    // One texture for each call: without a graphics card, a choice among several costs as much as reading them all.
    private const string FragmentShader = """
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
        """;

    private static readonly int[] sTriangles = [0, 1, 2, 0, 2, 3];

    private uint mShader;
    private uint mArray;
    private uint mVertices;
    private int mCapacity;
    private int mView;
    private int mIsPremultiplied;

    /// <param name="corner">Where the picture begins on what it is drawn on.</param>
    /// <param name="size">The size of what it is drawn on.</param>
    public void Draw(DrawList list, Vector2 corner, Vector2 size)
    {
        if (list.Vertices.Length == 0)
            return;
        if (mShader == 0)
            Prepare();
        Gl.BindVertexArray(mArray);
        Upload(list.Vertices);
        Gl.Disable(EnableCap.DepthTest);
        Gl.Disable(EnableCap.CullFace);
        Gl.Enable(EnableCap.Blend);
        Gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        Gl.UseProgram(mShader);
        Gl.ActiveTexture(TextureUnit.Texture0);
        Gl.Uniform4(mView, 2 / size.X, -2 / size.Y, corner.X * 2 / size.X - 1, 1 - corner.Y * 2 / size.Y);
        for (int i = 0; i < list.Batches.Count; i++)
            Draw(list.Batches[i]);
    }

    private void Prepare()
    {
        mShader = Compile(VertexShader, FragmentShader);
        mView = Gl.GetUniformLocation(mShader, "view");
        mIsPremultiplied = Gl.GetUniformLocation(mShader, "isPremultiplied");

        var indices = new ushort[QuadsPerCall * sTriangles.Length];
        for (int i = 0; i < indices.Length; i++)
            indices[i] = (ushort)(i / sTriangles.Length * 4 + sTriangles[i % sTriangles.Length]);
        mArray = Gl.GenVertexArray();
        Gl.BindVertexArray(mArray);
        MakeBuffer<ushort>(BufferTargetARB.ElementArrayBuffer, indices);
        mVertices = MakeBuffer<ClipVertex>(BufferTargetARB.ArrayBuffer, []);
        Describe(0, 2, sizeof(ClipVertex), 0);
        Describe(1, 2, sizeof(ClipVertex), 8);
        DescribeColour(2, sizeof(ClipVertex), 16);
    }

    private void Upload(ReadOnlySpan<ClipVertex> vertices)
    {
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, mVertices);
        if (vertices.Length > mCapacity)
        {
            mCapacity = vertices.Length * 3 / 2;
            Gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(mCapacity * sizeof(ClipVertex)), null, BufferUsageARB.DynamicDraw);
        }
        Gl.BufferSubData(BufferTargetARB.ArrayBuffer, 0, vertices);
    }

    private void Draw(DrawBatch batch)
    {
        Gl.BindTexture(TextureTarget.Texture2D, textures.Id(batch.Texture));
        Gl.Uniform1(mIsPremultiplied, batch.Texture.IsPremultiplied ? 1f : 0);
        for (int done = 0; done < batch.Quads; done += QuadsPerCall)
            Gl.DrawElementsBaseVertex(
                PrimitiveType.Triangles,
                (uint)(Math.Min(batch.Quads - done, QuadsPerCall) * sTriangles.Length),
                DrawElementsType.UnsignedShort,
                null,
                (batch.FirstQuad + done) * 4
            );
    }
}
