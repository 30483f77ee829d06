/*
 * Gives list access to the nested records of one array field, whose count is read from the owner
 * once, at construction. The views share the owner's buffer and differ only in their base offset.
 */
using System.Collections;

namespace Vantrel.Records;

/// <summary>The records in an array field; each view is made when it is first asked for, and kept.</summary>
public sealed class RecordList<T>(BinarizedData owner, int offset) : IReadOnlyList<T>
    where T : BinarizedData, new()
{
    private readonly T?[] mViews = new T?[owner.CountAt(offset, 4)];

    public int Count => mViews.Length;

    public T this[int index]
    {
        get
        {
            // The unsigned comparison catches negative indexes as well as those past the end.
            if ((uint)index >= (uint)mViews.Length)
                owner.Fail(offset);

            return mViews[index] ?? Create(index);
        }
    }

    public IEnumerator<T> GetEnumerator()
    {
        for (int i = 0; i < mViews.Length; i++)
            yield return this[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private T Create(int index)
    {
        var view = new T();
        view.Initialize(owner.Buffer, owner.RecordAt(offset, index));
        mViews[index] = view;
        return view;
    }
}
