using SDL;
using Silk.NET.OpenGL;

namespace Vantrel.Runtime.Device;

/// <summary>The graphics card behind the window, and the steps that several parts of the drawing share.</summary>
internal static class Card
{
    /// <summary>The OpenGL of the window that is open; there is one at a time.</summary>
    public static GL Gl { get; private set; } = null!;

    /// <summary>Whether the processor draws, for want of a card.</summary>
    public static bool IsSoftware { get; private set; }

    public static void Open()
    {
        Gl = GL.GetApi(name => SDL3.SDL_GL_GetProcAddress(name));
        string renderer = Gl.GetStringS(StringName.Renderer);
        PictureMarks.Clear();
        IsSoftware = renderer.Contains("llvmpipe") || renderer.Contains("softpipe");
    }

    /// <summary>Sends what is drawn next into a frame; 0 is the window.</summary>
    public static void DrawInto(uint frame)
    {
        PictureMarks.Turn();
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
    }

    public static uint Compile(string vertex, string fragment)
    {
        uint program = Gl.CreateProgram();
        foreach (var (type, source) in new[] { (ShaderType.VertexShader, vertex), (ShaderType.FragmentShader, fragment) })
        {
            uint shader = Gl.CreateShader(type);
            Gl.ShaderSource(shader, source);
            Gl.CompileShader(shader);
            Gl.AttachShader(program, shader);
            Gl.DeleteShader(shader); // once the program goes
        }
        Gl.LinkProgram(program);
        return Gl.GetProgram(program, ProgramPropertyARB.LinkStatus) != 0
            ? program
            : throw new InvalidOperationException($"A shader does not compile: {Gl.GetProgramInfoLog(program)}");
    }

    /// <summary>Makes a buffer of the bound vertex array.</summary>
    public static uint MakeBuffer<T>(BufferTargetARB target, ReadOnlySpan<T> data, bool isFixed = true)
        where T : unmanaged
    {
        uint buffer = Gl.GenBuffer();
        Gl.BindBuffer(target, buffer);
        Gl.BufferData(target, data, isFixed ? BufferUsageARB.StaticDraw : BufferUsageARB.DynamicDraw);
        return buffer;
    }

    /// <summary>Says where each corner in the bound buffer has an input of the shaders.</summary>
    public static void Describe(uint input, int floats, int stride, int offset)
    {
        Gl.VertexAttribPointer(input, floats, VertexAttribPointerType.Float, false, (uint)stride, offset);
        Gl.EnableVertexAttribArray(input);
    }

    public static void DescribeColour(uint input, int stride, int offset)
    {
        Gl.VertexAttribPointer(input, 4, VertexAttribPointerType.UnsignedByte, true, (uint)stride, offset);
        Gl.EnableVertexAttribArray(input);
    }

    /// <summary>Fills what is drawn into with a colour, and its depth with the farthest.</summary>
    public static void Clear(Colour colour)
    {
        Gl.ClearColor(colour.R, colour.G, colour.B, colour.A);
        Gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
    }

    /// <summary>Gives the bound texture its size and, if there are any, its pixels.</summary>
    public static unsafe void Fill(int width, int height, ReadOnlySpan<byte> pixels, int level = 0)
    {
        fixed (byte* first = pixels)
            Gl.TexImage2D(
                TextureTarget.Texture2D,
                level,
                InternalFormat.Rgba8,
                (uint)width,
                (uint)height,
                0,
                PixelFormat.Rgba,
                PixelType.UnsignedByte,
                first
            );
    }

    /// <summary>Gives the bound frame a colour or a depth that is no texture, with several samples a pixel if need be.</summary>
    public static uint AddBuffer(FramebufferAttachment place, InternalFormat format, int width, int height, int samples = 0)
    {
        uint buffer = Gl.GenRenderbuffer();
        Gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        Gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, format, (uint)width, (uint)height);
        Gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);
        return buffer;
    }

    /// <summary>Copies the picture of one frame into another, its samples mixed into pixels.</summary>
    public static void Copy(
        uint from,
        uint to,
        int width,
        int height,
        int x = 0,
        int y = 0,
        int fromX = 0,
        int fromY = 0,
        bool withDepth = false
    )
    {
        PictureMarks.HandOver();
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
        Gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to);
        Gl.BlitFramebuffer(
            fromX,
            fromY,
            fromX + width,
            fromY + height,
            x,
            y,
            x + width,
            y + height,
            withDepth ? ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit : ClearBufferMask.ColorBufferBit,
            BlitFramebufferFilter.Nearest
        );
        DrawInto(0);
    }
}
