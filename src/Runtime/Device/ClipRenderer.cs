/*
 * Draws batches of textured, tinted quads with OpenGL, blended over what is already there. The
 * public Draw first makes what it lacks: Link builds the program and looks up its uniforms,
 * Prepare builds the sampler, the vertex array and its buffers. Upload then replaces the vertices,
 * and the private Draw issues the calls of each batch. Zero in mShader or mArray means not yet
 * made, which is how ForgetProgram gets the next Draw to link again.
 */
using Silk.NET.OpenGL;
using Vantrel.Runtime.Clips;
using static Vantrel.Runtime.Device.Card;

namespace Vantrel.Runtime.Device;

/// <summary>Draws the quads of the clips over the game's picture.</summary>
internal sealed unsafe class ClipRenderer(TextureStore textures, WayWatch ways)
{
    /// <summary>What their program is called among those of the scenes.</summary>
    public const string Program = "Clips";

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

    /// <summary>
    /// Two triangles for the four corners of a quad, which share the diagonal from 0 to 2. The
    /// corners must therefore come in order around the quad.
    /// </summary>
    private static readonly int[] sTriangles = [0, 1, 2, 0, 2, 3];

    private uint mShader;
    private uint mSharp;
    private uint mArray;
    private uint mVertices;
    /// <summary>
    /// Counted in vertices, not bytes. It starts at 0, so the first Upload allocates the buffer.
    /// </summary>
    private int mCapacity;
    private int mView;
    private int mIsPremultiplied;

    /// <param name="corner">Where the picture begins on what it is drawn on.</param>
    /// <param name="size">The size of what it is drawn on.</param>
    public void Draw(ReadOnlySpan<ClipVertex> vertices, IReadOnlyList<DrawBatch> batches, Vector2 corner, Vector2 size)
    {
        if (vertices.Length == 0)
            return;
        if (mShader == 0)
            Link();
        if (mArray == 0)
            Prepare();
        Gl.BindVertexArray(mArray);
        Upload(vertices);
        Gl.Disable(EnableCap.DepthTest);
        Gl.Disable(EnableCap.CullFace);
        Gl.Enable(EnableCap.Blend);
        // The shader's colours are already multiplied by the texture's opacity: max(a, 1) leaves a
        // premultiplied texture as it is, max(a, 0) multiplies any other by a. Hence the factor
        // One; SrcAlpha would apply the opacity twice.
        Gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        Gl.UseProgram(mShader);
        Gl.ActiveTexture(TextureUnit.Texture0);
        // Maps pixels to the range of -1 to 1, with y turned over, as places count downwards from
        // the top. With a size of 800 by 600 and a corner at (100, 50), place (0, 0) lands at x =
        // 200 / 800 - 1 = -0.75 and y = 1 - 100 / 600 = 0.83.
        Gl.Uniform4(mView, 2 / size.X, -2 / size.Y, corner.X * 2 / size.X - 1, 1 - corner.Y * 2 / size.Y);
        for (int i = 0; i < batches.Count; i++)
            Draw(batches[i]);
        // A bound sampler overrides the settings of whatever texture is on the unit, so it must
        // not stay for later drawing.
        Gl.BindSampler(0, 0);
    }

    /// <summary>Has it linked anew before it draws again.</summary>
    public void ForgetProgram()
    {
        Gl.DeleteProgram(mShader);
        mShader = 0;
    }

    private void Link()
    {
        mShader = Compile(VertexShader, FragmentShader);
        mView = Gl.GetUniformLocation(mShader, "view");
        mIsPremultiplied = Gl.GetUniformLocation(mShader, "isPremultiplied");
    }

    private void Prepare()
    {
        // Without a graphics card, it costs a third more to mix four pixels, even if all of them but one count for nothing.
        mSharp = Gl.GenSampler();
        Gl.SamplerParameter(mSharp, SamplerParameterI.MinFilter, (int)GLEnum.Nearest);
        Gl.SamplerParameter(mSharp, SamplerParameterI.MagFilter, (int)GLEnum.Nearest);
        Gl.SamplerParameter(mSharp, SamplerParameterI.WrapS, (int)GLEnum.ClampToEdge);
        Gl.SamplerParameter(mSharp, SamplerParameterI.WrapT, (int)GLEnum.ClampToEdge);

        var indices = new ushort[QuadsPerCall * sTriangles.Length];
        for (int i = 0; i < indices.Length; i++)
            indices[i] = (ushort)(i / sTriangles.Length * 4 + sTriangles[i % sTriangles.Length]);
        mArray = Gl.GenVertexArray();
        // The vertex array records the index buffer and the attributes, so it has to be bound
        // before they are made.
        Gl.BindVertexArray(mArray);
        MakeBuffer<ushort>(BufferTargetARB.ElementArrayBuffer, indices);
        mVertices = MakeBuffer<ClipVertex>(BufferTargetARB.ArrayBuffer, []);
        // Locations and offsets must match the shader's inputs and the layout of ClipVertex: place
        // at byte 0, uv at 8, tint at 16.
        Describe(0, 2, sizeof(ClipVertex), 0);
        Describe(1, 2, sizeof(ClipVertex), 8);
        DescribeColour(2, sizeof(ClipVertex), 16);
    }

    private void Upload(ReadOnlySpan<ClipVertex> vertices)
    {
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, mVertices);
        if (vertices.Length > mCapacity)
        {
            // Half as much again as needed, so that slowly growing frames seldom reallocate: 100
            // vertices make room for 150.
            mCapacity = vertices.Length * 3 / 2;
            Gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(mCapacity * sizeof(ClipVertex)), null, BufferUsageARB.DynamicDraw);
        }
        Gl.BufferSubData(BufferTargetARB.ArrayBuffer, 0, vertices);
    }

    private void Draw(in DrawBatch batch)
    {
        Gl.BindTexture(TextureTarget.Texture2D, textures.Id(batch.Texture));
        Gl.BindSampler(0, batch.IsSharp ? mSharp : 0);
        Gl.Uniform1(mIsPremultiplied, batch.Texture.IsPremultiplied ? 1f : 0);
        ways.Note(Program, batch.Texture, batch.IsSharp);
        // The indices start from 0 in each call, and the base vertex moves them on. 20000 quads
        // take two calls, of 16384 and 3616 quads, the second starting 65536 vertices further.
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
