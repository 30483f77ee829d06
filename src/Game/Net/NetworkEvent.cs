namespace Vantrel.Net;

/// <summary>Passes what a server sends to the battle that runs, and asks the server for it.</summary>
public abstract class NetworkEvent : IService;
