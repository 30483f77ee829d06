using Vantrel.Net;

namespace Menu;

/// <summary>The screens of one part of the mall. They have one request on its way at a time, and it ends with them.</summary>
public abstract class MallScreens
{
    public RequestGuard Guard { get; } = new();

    public void OnUnregisteredByServiceLocator() => Guard.Abandon();
}
