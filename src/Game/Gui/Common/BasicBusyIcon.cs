namespace Vantrel.Common;

/// <summary>What tells the player that one kind of thing is being waited for.</summary>
public interface IBusyIcon
{
    void Open();
    void Close();
}

/// <summary>Shows the one busy sign, as all kinds do so far.</summary>
public class BasicBusyIcon : IBusyIcon
{
    public void Open() => BusyIcon.Instance?.Open();

    public void Close() => BusyIcon.Instance?.Close();
}

public class HTTPBusyIcon : BasicBusyIcon;

public class WebSocketBusyIcon : BasicBusyIcon;

public class GvgActionBusyIcon : BasicBusyIcon;
