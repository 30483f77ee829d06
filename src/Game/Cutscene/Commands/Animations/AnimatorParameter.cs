/*
 * Passes one authored value to an animator parameter through the setter that matches its kind. The
 * value is a union whose fields overlap, so the kind handed in beside it decides which reading is
 * meaningful.
 */
using System.Runtime.InteropServices;

namespace Vantrel.Cutscene;

/// <summary>Sets a parameter of an animator to a value of any kind.</summary>
public static class AnimatorParameter
{
    public enum ValueType
    {
        Bool = 0,
        Trigger = 1,
        Int = 2,
        Float = 3,
    }

    /// <summary>One value, read as the kind of its parameter asks.</summary>
    [Authored, StructLayout(LayoutKind.Explicit)]
    public struct Value
    {
        /// <summary>
        /// The four fields start at byte 0, so writing one changes what the others read: a float of
        /// 1 reads as the int 1065353216.
        /// </summary>
        [Authored, FieldOffset(0)]
        public int mBuffer;

        [Authored, FieldOffset(0)]
        public bool mBoolValue;

        [Authored, FieldOffset(0)]
        public int mIntValue;

        [Authored, FieldOffset(0)]
        public float mFloatValue;
    }

    public static void Set(Animator? animator, int parameter, Value value, ValueType type)
    {
        switch (type)
        {
            case ValueType.Bool:
                animator?.SetBool(parameter, value.mBoolValue);
                break;
            case ValueType.Trigger:
                // A trigger carries no value, so the value argument is ignored here.
                animator?.SetTrigger(parameter);
                break;
            case ValueType.Int:
                animator?.SetInteger(parameter, value.mIntValue);
                break;
            case ValueType.Float:
                animator?.SetFloat(parameter, value.mFloatValue);
                break;
        }
    }
}
