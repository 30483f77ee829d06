namespace Vantrel.Engine;

/// <summary>Callbacks for answers that may come too late. They do nothing unless the condition still holds then.</summary>
public static class Callback
{
    public static Action While(Func<bool> holds, Action action) =>
        () =>
        {
            if (holds())
                action();
        };

    public static Action<T> While<T>(Func<bool> holds, Action<T> action) =>
        value =>
        {
            if (holds())
                action(value);
        };
}
