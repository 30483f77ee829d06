using System.Runtime.CompilerServices;
using Jint;
using Jint.Native;
using Jint.Native.Function;
using Jint.Native.Object;
using Jint.Runtime.Interop;

namespace Vantrel.Gui;

/// <summary>
/// The few built-in functions that a page's script may use. No limit holds within such a function, and others make a gigabyte or
/// overflow the stack in a single call.
/// </summary>
internal static class ScriptLibrary
{
    private static readonly string[] sGlobals =
    [
        "undefined",
        "NaN",
        "Infinity",
        "String",
        "Number",
        "parseInt",
        "encodeURIComponent",
        "decodeURIComponent",
    ];

    private static readonly Dictionary<string, string[]> sMethods = new()
    {
        ["Object"] = ["hasOwnProperty", "toString"],
        ["Array"] = ["push", "pop", "indexOf", "includes", "forEach", "map", "filter"],
        ["String"] = ["indexOf", "includes", "startsWith", "endsWith", "slice", "substring", "trim"],
        ["Number"] = ["toString", "toFixed"],
    };

    /// <summary>Classes that keep no method. A script can come by their objects without naming them.</summary>
    private static readonly string[] sBare =
    [
        "Function",
        "BigInt",
        "RegExp",
        "Promise",
        "Error",
        "TypeError",
        "RangeError",
        "ReferenceError",
        "SyntaxError",
        "URIError",
        "EvalError",
        "SuppressedError",
    ];

    public static void Restrict(Jint.Engine engine)
    {
        foreach (string name in sMethods.Keys.Concat(sBare))
            Restrict(engine, engine.GetValue(name).Get("prototype").AsObject(), sMethods.GetValueOrDefault(name, []));
        Restrict(engine, engine.Global, sGlobals);
    }

    private static void Restrict(Jint.Engine engine, ObjectInstance owner, string[] allowed)
    {
        foreach (var key in owner.GetOwnPropertyKeys(Jint.Runtime.Types.String))
        {
            if (!allowed.Contains(key.AsString()))
                owner.Delete(key);
            else if (owner.Get(key) is Function function)
                owner.Set(key, Guarded(engine, key.AsString(), function));
        }
    }

    // Built-in functions can be made to call each other without end, as when one serves as the toString of its own object.
    private static ClrFunction Guarded(Jint.Engine engine, string name, JsValue function) =>
        new(
            engine,
            name,
            (self, arguments) =>
            {
                RuntimeHelpers.EnsureSufficientExecutionStack();
                engine.Constraints.Check();
                return function.Call(self, arguments);
            }
        );
}
