namespace Vantrel.Cutscene;

/// <summary>A command that does all its work in the step that reaches it.</summary>
public abstract class InstantCommand : CommandBase
{
    public override bool IsInstantCommand => true;
}

/// <summary>A command with run data of its own.</summary>
public abstract class CommandBase<TData> : CommandBase
    where TData : CommandBase.RuntimeData_CommandBase, new()
{
    public override bool IsInstantCommand => false;

    public override RuntimeData_CommandBase CreateRuntimeData(Thread thread) => new TData();

    protected sealed override void OnBegin(Thread thread, RuntimeData_CommandBase data) => OnBegin(thread, (TData)data);

    protected sealed override void OnFixedUpdate(Thread thread, RuntimeData_CommandBase data) =>
        OnFixedUpdate(thread, (TData)data);

    protected sealed override void OnUpdate(Thread thread, RuntimeData_CommandBase data) => OnUpdate(thread, (TData)data);

    protected sealed override void OnEnd(Thread thread, RuntimeData_CommandBase data) => OnEnd(thread, (TData)data);

    protected virtual void OnBegin(Thread thread, TData data) { }

    protected virtual void OnFixedUpdate(Thread thread, TData data) { }

    protected virtual void OnUpdate(Thread thread, TData data) { }

    protected virtual void OnEnd(Thread thread, TData data) { }
}

/// <summary>A command that authors are kept from using; scripts that hold it still run it.</summary>
public abstract class NotAvailableCommand : CommandBase
{
    public override bool IsInstantCommand => false;
}
