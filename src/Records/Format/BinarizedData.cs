using System.Text;

namespace Vantrel.Records;

/// <summary>The view of one record in received bytes: nothing is parsed, each getter reads its bytes when it is called.</summary>
public partial class BinarizedData
{
    protected BinarizedDataBuffer mBuffer;
    protected int mBaseOffset;

    /// <summary>Stands for a record that has not come yet: whoever reads a member of it is told so.</summary>
    public BinarizedData() => mBuffer = new([]);

    public BinarizedData(byte[] bytes, int baseOffset) => Initialize(bytes, baseOffset);

    public BinarizedData(BinarizedDataBuffer dataBuffer, int baseOffset) => Initialize(dataBuffer, baseOffset);

    public BinarizedData(BinarizedData data) => Initialize(data.mBuffer, data.mBaseOffset);

    public BinarizedDataBuffer Buffer => mBuffer;

    public int BaseOffset => mBaseOffset;

    public void Initialize(byte[] bytes, int baseOffset) => Initialize(new BinarizedDataBuffer(bytes), baseOffset);

    public void Initialize(BinarizedDataBuffer dataBuffer, int baseOffset)
    {
        mBuffer = dataBuffer;
        mBaseOffset = baseOffset;
    }

    /// <summary>The same bytes seen as another record.</summary>
    public T As<T>()
        where T : BinarizedData, new()
    {
        var view = new T();
        view.Initialize(mBuffer, mBaseOffset);
        return view;
    }

    /// <summary>The same, but damage anywhere in it fails here, before anybody has acted on half of it.</summary>
    public T Whole<T>()
        where T : BinarizedData, new()
    {
        var view = As<T>();
        new RecordWalk(view).Check(view);
        return view;
    }

    /// <summary>The same bytes seen as a record whose type only the running game knows.</summary>
    public BinarizedData As(Type type)
    {
        var view = RecordType.Of(type).NewView();
        view.Initialize(mBuffer, mBaseOffset);
        return view;
    }

    public byte[] GetByteData() => mBuffer.Bytes;

    public static string GetIndentString(int indent) => new(' ', 4 * indent);

    public sealed override string ToString()
    {
        var builder = new StringBuilder();
        ToString(builder, 0);
        return builder.ToString();
    }

    /// <summary>Appends every field as text for people who look for a fault; secrets are masked.</summary>
    public virtual void ToString(StringBuilder builder, int indentLevel) => RecordDump.Append(this, builder, indentLevel);
}
