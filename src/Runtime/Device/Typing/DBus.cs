/*
 * Binds the C functions of libdbus through which SessionBus opens a connection, sends calls and
 * takes in messages. A call is created, filled through a Place, sent with Send or Ask, and then
 * released. Incoming messages are fetched by ReadAndWrite, taken one at a time with Next, and read
 * by moving a Place over their parts. Connections and messages are bare pointers, so nothing frees
 * them until their release is called.
 */
using System.Runtime.InteropServices;

namespace Vantrel.Runtime.Device;

/// <summary>The calls of the system's library for its buses.</summary>
internal static partial class DBus
{
    private const string Library = "libdbus-1.so.3";

    /// <summary>
    /// Gives 0 on failure. A private connection has to be closed before its last reference is
    /// released.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "dbus_connection_open_private", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint Open(string address, nint error);

    [LibraryImport(Library, EntryPoint = "dbus_connection_set_exit_on_disconnect")]
    public static partial void SetExitOnDisconnect(nint connection, int exits);

    [LibraryImport(Library, EntryPoint = "dbus_connection_get_is_authenticated")]
    public static partial int IsGreeted(nint connection);

    /// <summary>
    /// Waits up to patience milliseconds, or not at all for 0, and gives 0 once the connection is
    /// lost.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "dbus_connection_read_write")]
    public static partial int ReadAndWrite(nint connection, int patience);

    [LibraryImport(Library, EntryPoint = "dbus_connection_pop_message")]
    public static partial nint Next(nint connection);

    /// <summary>
    /// The message still has to be released by the caller. The reply carries number, which
    /// AnsweredBy reads.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "dbus_connection_send")]
    public static partial int Send(nint connection, nint message, out uint number);

    [LibraryImport(Library, EntryPoint = "dbus_connection_send_with_reply_and_block")]
    public static partial nint Ask(nint connection, nint message, int patience, nint error);

    [LibraryImport(Library, EntryPoint = "dbus_connection_close")]
    public static partial void Close(nint connection);

    [LibraryImport(Library, EntryPoint = "dbus_connection_unref")]
    public static partial void ReleaseConnection(nint connection);

    [LibraryImport(Library, EntryPoint = "dbus_message_new_method_call", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint NewCall(string service, string path, string type, string member);

    [LibraryImport(Library, EntryPoint = "dbus_message_set_auto_start")]
    public static partial void SetStartsService(nint message, int starts);

    [LibraryImport(Library, EntryPoint = "dbus_message_get_path")]
    public static partial nint PathOf(nint message);

    [LibraryImport(Library, EntryPoint = "dbus_message_get_member")]
    public static partial nint MemberOf(nint message);

    [LibraryImport(Library, EntryPoint = "dbus_message_get_type")]
    public static partial int KindOf(nint message);

    [LibraryImport(Library, EntryPoint = "dbus_message_get_reply_serial")]
    public static partial uint AnsweredBy(nint message);

    [LibraryImport(Library, EntryPoint = "dbus_message_unref")]
    public static partial void ReleaseMessage(nint message);

    [LibraryImport(Library, EntryPoint = "dbus_message_iter_init_append")]
    public static partial void BeginWriting(nint message, out Place end);

    /// <summary>
    /// Copies from the address of value: for 'i' the number itself, for 's' a pointer to the text,
    /// which may be freed afterwards.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "dbus_message_iter_append_basic")]
    public static partial int Write(ref Place end, int type, in nint value);

    [LibraryImport(Library, EntryPoint = "dbus_message_iter_init")]
    public static partial int BeginReading(nint message, out Place start);

    [LibraryImport(Library, EntryPoint = "dbus_message_iter_get_arg_type")]
    public static partial int TypeAt(ref Place place);

    /// <summary>
    /// Fills only the bytes that the type has, so value should start at 0. A text is a pointer into
    /// the message and ends with it.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "dbus_message_iter_get_basic")]
    public static partial void Read(ref Place place, ref nint value);

    [LibraryImport(Library, EntryPoint = "dbus_message_iter_recurse")]
    public static partial void Enter(ref Place place, out Place inner);

    [LibraryImport(Library, EntryPoint = "dbus_message_iter_next")]
    public static partial int Advance(ref Place place);

    /// <summary>Where one reads or writes in a message; the library's own is smaller.</summary>
    public unsafe struct Place
    {
        /// <summary>
        /// 16 longs make 128 bytes. The library writes its iterator here, and would overwrite
        /// neighbouring memory if this were too small.
        /// </summary>
        private fixed long mParts[16];
    }
}
