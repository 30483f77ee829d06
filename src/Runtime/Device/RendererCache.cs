using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Vantrel.Runtime.Device;

/// <summary>
/// The folder in which the renderer keeps its compiled programs. It writes into its index as if that were memory, and where the
/// disk has no room for it, the system would end the game without a word.
/// </summary>
internal static partial class RendererCache
{
    private const int BytesOfIndex = 1_310_728;

    private static string Folder
    {
        get
        {
            string parent =
                Variable("MESA_SHADER_CACHE_DIR")
                ?? Variable("MESA_GLSL_CACHE_DIR")
                ?? Variable("XDG_CACHE_HOME")
                ?? Path.Combine(
                    Environment.GetFolderPath(Environment.SpecialFolder.UserProfile, Environment.SpecialFolderOption.DoNotVerify),
                    ".cache"
                );
            // Newer renderers have another folder, and clear the old one away.
            string newer = Path.Combine(parent, "mesa_shader_cache_db");
            return Directory.Exists(newer) ? newer : Path.Combine(parent, "mesa_shader_cache");
        }
    }

    /// <summary>Takes the room for the index, or has the renderer do without the cache. Must come before the renderer.</summary>
    public static void Secure()
    {
        if (OperatingSystem.IsLinux() && !HasRoom())
            _ = SetVariable("MESA_SHADER_CACHE_DISABLE", "true", 1);
    }

    private static string? Variable(string name) =>
        Environment.GetEnvironmentVariable(name) is { Length: > 0 } value ? value : null;

    private static bool HasRoom()
    {
        try
        {
            Directory.CreateDirectory(Folder);
            using var index = File.OpenHandle(
                Path.Combine(Folder, "index"),
                FileMode.OpenOrCreate,
                FileAccess.ReadWrite,
                FileShare.ReadWrite
            );
            return Reserve(index, 0, BytesOfIndex) == 0;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The renderer cannot write there either.
            return false;
        }
    }

    [LibraryImport("libc", EntryPoint = "posix_fallocate")]
    private static partial int Reserve(SafeFileHandle file, nint from, nint bytes);

    // The runtime keeps the variables that it sets to itself.
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrites);
}
