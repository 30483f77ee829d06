namespace Vantrel.Engine;

/// <summary>A long-lived object that the rest of the game finds by its class.</summary>
public interface IService
{
    void OnRegisteredByServiceLocator() { }
    void OnUnregisteredByServiceLocator() { }
}
