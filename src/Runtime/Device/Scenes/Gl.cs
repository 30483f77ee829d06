/*
 * Calls OpenGL functions through raw pointers, to make renderbuffers of several samples, copy
 * between frames and fill textures at a given level. Find looks each pointer up when the static
 * fields are set up, and one that is not found stays null from then on. IsReady has to be asked
 * before Attach, Copy and Delete, which call their pointers unchecked. The renderbuffers that
 * Attach returns belong to the caller until it passes them to Delete. The calls need the thread on
 * which the context is current.
 */
using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Vantrel.Runtime.Device;

/// <summary>The few calls that the window library does not pass on.</summary>
internal static unsafe class Gl
{
    public const int ReadFramebuffer = 0x8CA8,
        DrawFramebuffer = 0x8CA9;
    private const int Framebuffer = 0x8D40,
        Renderbuffer = 0x8D41,
        Texture2D = 0x0DE1,
        RendererName = 0x1F01;
    private const int ColourBits = 0x4000,
        DepthBits = 0x100;
    private const int Rgba8 = 0x8058,
        Depth24 = 0x81A6,
        Colour0 = 0x8CE0,
        Depth = 0x8D00,
        Nearest = 0x2600;

    /// <summary>
    /// On Windows the finder gives addresses only while a context is current, so these fields must
    /// not be touched before there is one.
    /// </summary>
    private static readonly delegate* unmanaged<int, uint*, void> sMake = (delegate* unmanaged<int, uint*, void>)Find(
        "glGenRenderbuffers"
    );
    private static readonly delegate* unmanaged<int, uint*, void> sDelete = (delegate* unmanaged<int, uint*, void>)Find(
        "glDeleteRenderbuffers"
    );
    private static readonly delegate* unmanaged<int, uint, void> sBind = (delegate* unmanaged<int, uint, void>)Find(
        "glBindRenderbuffer"
    );
    private static readonly delegate* unmanaged<int, uint, void> sBindFrame = (delegate* unmanaged<int, uint, void>)Find(
        "glBindFramebuffer"
    );
    private static readonly delegate* unmanaged<int, int, int, int, int, void> sStore = (delegate* unmanaged<
        int,
        int,
        int,
        int,
        int,
        void>)Find("glRenderbufferStorageMultisample");
    private static readonly delegate* unmanaged<int, int, int, uint, void> sAttach = (delegate* unmanaged<
        int,
        int,
        int,
        uint,
        void>)Find("glFramebufferRenderbuffer");
    private static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void> sBlit =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void>)Find("glBlitFramebuffer");
    private static readonly void* sFill = Find("glTexImage2D");
    private static readonly void* sFlush = Find("glFlush");
    private static readonly delegate* unmanaged<int, nint> sText = (delegate* unmanaged<int, nint>)Find("glGetString");

    /// <summary>Whether the processor draws, for want of a graphics card.</summary>
    public static bool IsSoftware =>
        sText != null
        && Marshal.PtrToStringUTF8(sText(RendererName)) is { } name
        && (name.Contains("llvmpipe") || name.Contains("softpipe"));

    /// <summary>
    /// Covers the seven pointers behind Attach, Copy and Delete; those of Fill and Flush have no
    /// say in it.
    /// </summary>
    public static bool IsReady =>
        sMake != null
        && sDelete != null
        && sBind != null
        && sBindFrame != null
        && sStore != null
        && sAttach != null
        && sBlit != null;

    /// <summary>Gives a frame a colour and a depth of several samples a pixel.</summary>
    public static (uint Colour, uint Depth) Attach(uint frame, int width, int height, int samples)
    {
        // Both names are made in one call: the first becomes the colour, the second the depth. The
        // frame stays bound afterwards.
        uint* made = stackalloc uint[2];
        sMake(2, made);
        sBindFrame(Framebuffer, frame);
        Attach(made[0], Rgba8, Colour0, width, height, samples);
        Attach(made[1], Depth24, Depth, width, height, samples);
        return (made[0], made[1]);
    }

    /// <summary>Gives a texture its size and, if there are any, its pixels.</summary>
    public static void Fill(uint texture, int width, int height, PixelFormat format, void* pixels, int level = 0)
    {
        var fill = (delegate* unmanaged<int, int, uint, int, int, int, uint, uint, void*, void>)sFill;
        uint kept,
            given,
            type;
        // One pixel format becomes three numbers: how the card keeps the pixels, which channels
        // are given, and in what type.
        Rlgl.GetGlTextureFormats(format, &kept, &given, &type);
        Rlgl.EnableTexture(texture);
        // Where pixels is null, the card only takes the room and the contents are undefined. The 0
        // after the height is the border, for which OpenGL accepts nothing else.
        fill(Texture2D, level, kept, width, height, 0, given, type, pixels);
        Rlgl.DisableTexture();
    }

    /// <summary>Lets the renderer begin with what it was told so far.</summary>
    public static void Flush() => ((delegate* unmanaged<void>)sFlush)();

    public static void Delete(uint renderbuffer) => sDelete(1, &renderbuffer);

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
        sBindFrame(ReadFramebuffer, from);
        sBindFrame(DrawFramebuffer, to);
        // Both rectangles have the same size, which OpenGL demands when it mixes samples, and
        // Nearest is the only filter that it allows for depth.
        sBlit(
            fromX,
            fromY,
            fromX + width,
            fromY + height,
            x,
            y,
            x + width,
            y + height,
            withDepth ? ColourBits | DepthBits : ColourBits,
            Nearest
        );
        // This binds the default frame for reading and drawing alike, so a caller that was drawing
        // into another has to bind that one again.
        sBindFrame(Framebuffer, 0);
    }

    private static void Attach(uint buffer, int format, int place, int width, int height, int samples)
    {
        // Storage goes to the renderbuffer that is bound, so the binding comes first. The last
        // call hangs it on the frame that the caller has bound.
        sBind(Renderbuffer, buffer);
        sStore(Renderbuffer, samples, format, width, height);
        sAttach(Framebuffer, place, Renderbuffer, buffer);
    }

    private static void* Find(string name)
    {
        var (file, finder) =
            OperatingSystem.IsWindows() ? ("opengl32.dll", "wglGetProcAddress")
            : OperatingSystem.IsMacOS() ? ("/System/Library/Frameworks/OpenGL.framework/OpenGL", "")
            : ("libGL.so.1", "glXGetProcAddress");
        if (!NativeLibrary.TryLoad(file, out nint library))
            return null;
        // The library itself is asked first, because on Windows it exports the functions up to
        // OpenGL 1.1, for which the finder gives no address. The newer ones come from the finder
        // below.
        if (NativeLibrary.TryGetExport(library, name, out nint address))
            return (void*)address;
        if (!NativeLibrary.TryGetExport(library, finder, out nint search))
            return null;
        // The finder reads up to a zero byte, which GetBytes does not add by itself.
        fixed (byte* text = Encoding.ASCII.GetBytes(name + '\0'))
            return ((delegate* unmanaged<byte*, void*>)search)(text);
    }
}
