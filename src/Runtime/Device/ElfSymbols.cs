/*
 * Works out the addresses of functions in a library that is already loaded, using the symbol table
 * in the library's file. Of finds the loaded module, and the constructor reads its symbols and
 * names once. It then compares the real address of one exported function with that function's
 * offset in the table, which gives the base that Find adds to other offsets.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text;

namespace Vantrel.Runtime.Device;

/// <summary>Finds the functions of a loaded Linux library that it names in its symbol table without exporting them.</summary>
internal sealed class ElfSymbols
{
    private const int SymbolTable = 2;

    private readonly Symbol[] mSymbols = [];
    private readonly byte[] mNames = [];
    private readonly nint mBase;

    private ElfSymbols(string path, string export)
    {
        byte[] file = File.ReadAllBytes(path);
        var header = MemoryMarshal.Read<Header>(file);
        // The cast covers the rest of the file, so the slice cuts it down to the real sections.
        var sections = MemoryMarshal.Cast<byte, Section>(file.AsSpan((int)header.Sections))[..header.SectionCount];
        foreach (var table in sections)
        {
            if (table.Type != SymbolTable)
                continue;
            mSymbols = MemoryMarshal.Cast<byte, Symbol>(table.In(file)).ToArray();
            // A symbol table's link is the index of the section that holds its names.
            mNames = sections[table.Link].In(file).ToArray();
        }
        // An export found at 0x7f0000001200 with offset 0x1200 gives the base 0x7f0000000000.
        mBase = NativeLibrary.GetExport(NativeLibrary.Load(path), export) - OffsetOf(export);
    }

    /// <param name="export">Any function that the library does export; it tells where the others lie.</param>
    public static ElfSymbols? Of(string fileName, string export)
    {
        // The structures below have the layout of 64-bit ELF files.
        if (!OperatingSystem.IsLinux() || !Environment.Is64BitProcess)
            return null;
        using var process = Process.GetCurrentProcess();
        var module = process.Modules.Cast<ProcessModule>().FirstOrDefault(loaded => loaded.ModuleName == fileName);
        return module == null ? null : new ElfSymbols(module.FileName, export);
    }

    /// <summary>The address of a function, or 0.</summary>
    public nint Find(string name) => OffsetOf(name) is not 0 and var offset ? mBase + offset : 0;

    private nint OffsetOf(string name)
    {
        // The closing zero makes the whole name count: "draw" must not match "draw_all".
        byte[] wanted = Encoding.ASCII.GetBytes(name + '\0');
        // Without a match, Find yields a default Symbol, whose offset is 0.
        return (nint)Array.Find(mSymbols, symbol => mNames.AsSpan(symbol.Name).StartsWith(wanted)).Offset;
    }

    [StructLayout(LayoutKind.Explicit, Size = 64)]
    private struct Header
    {
        [FieldOffset(40)]
        public long Sections;

        [FieldOffset(60)]
        public ushort SectionCount;
    }

    /// <summary>
    /// The size is the stride by which the cast walks the table, so it must stay exact even though
    /// few fields are declared.
    /// </summary>
    [StructLayout(LayoutKind.Explicit, Size = 64)]
    private struct Section
    {
        [FieldOffset(4)]
        public int Type;

        [FieldOffset(24)]
        public long Start;

        [FieldOffset(32)]
        public long Length;

        [FieldOffset(40)]
        public int Link;

        public readonly ReadOnlySpan<byte> In(byte[] file) => file.AsSpan((int)Start, (int)Length);
    }

    [StructLayout(LayoutKind.Explicit, Size = 24)]
    private struct Symbol
    {
        [FieldOffset(0)]
        public int Name;

        [FieldOffset(8)]
        public long Offset;
    }
}
