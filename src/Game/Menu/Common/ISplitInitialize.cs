using System.Collections;

namespace Menu;

/// <summary>Something that is built step by step, so that no frame takes long.</summary>
public interface ISplitInitialize
{
    /// <summary>A new routine that builds it; nothing happens before it runs.</summary>
    IEnumerator SplitInitialize();
}
