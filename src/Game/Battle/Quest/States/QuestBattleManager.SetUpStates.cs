/*
 * Takes a quest battle from the making of its manager to its first scene, through a chain of
 * states: system, static data, dynamic data, resources and screen. The states ask in Update
 * whether loading has ended before they make the next one. The order matters, since later steps
 * rely on the set-up, the player and the dolls for which earlier ones have waited. Changes of
 * state go through GoTo, which does nothing for a state that is no longer current.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

// From the making of the manager to the start of the battle.
public partial class QuestBattleManager
{
    /// <summary>One step of a quest battle.</summary>
    public abstract class QuestState : State
    {
        /// <summary>
        /// Taken once, when the state is made, so the manager must exist before its states do.
        /// </summary>
        protected QuestBattleManager Battle { get; } = Instance;
        protected QuestSurroundings Surroundings => Battle.Surroundings;

        /// <summary>Scenes and answers still report their end when the battle has been given up.</summary>
        protected bool IsCurrent => Battle._StateMachine.CurrentState == this;

        protected void GoTo(State next)
        {
            if (IsCurrent)
                Battle._StateMachine.CurrentState = next;
        }
    }

    public class State_InitializeSystem : QuestState
    {
        public override void OnEnter(BattleManager manager) => manager.InitializeSystem();

        public override void Update(BattleManager manager)
        {
            if (!Surroundings.IsLoading)
                GoTo(new State_InitializeStaticData());
        }
    }

    /// <summary>Reads the set-up and waits for the field, the player and his dolls.</summary>
    public class State_InitializeStaticData : QuestState
    {
        public override void Update(BattleManager manager)
        {
            // While the data is null, each update looks for the set-up again. The waiting in the
            // other branch therefore begins on a later update at the earliest.
            if (Battle.mBattleInitialzeData == null)
            {
                if (SceneInitializationData.Get() is { } setUp)
                    manager.InitializeStaticData(setUp.As<QuestBattleInitializeData>());
            }
            else if (
                manager.LocalPlayer != null
                && Battle.Dolls.TrueForAll(doll => doll.IsInitialized)
                && !Surroundings.IsLoading
            )
            {
                Battle.ChangeField(0);
                GoTo(new State_InitializeDynamicData());
            }
        }
    }

    /// <summary>Resumes the saved battle, or tells the server that a new one starts.</summary>
    public class State_InitializeDynamicData : QuestState
    {
        private bool mIsConnected;

        public override void OnEnter(BattleManager manager)
        {
            // Stored data is read only if the surroundings keep saves and saving is enabled;
            // otherwise null is passed.
            manager.InitializeDynamicData(Surroundings.KeepsSaves && QuestSaves.IsEnabled ? BattleSaveData.LoadSaveData() : null);
            // A resumed battle is not announced again and counts as connected at once; a new one
            // waits in Update for the server's answer.
            if (Battle.IsResumed)
                mIsConnected = true;
            else
                Surroundings.AnnounceStart(() => mIsConnected = true, OnRefused);
        }

        public override void Update(BattleManager manager)
        {
            if (!mIsConnected || Surroundings.IsLoading || !Battle.Enemies.TrueForAll(enemy => enemy.IsInitialized))
                return;
            Battle.OnDynamicDataInitialized();
            GoTo(new State_PreloadResource());
        }

        /// <summary>
        /// A refusal leaves mIsConnected false, so Update cannot go on and the battle is given up
        /// instead.
        /// </summary>
        private void OnRefused()
        {
            if (IsCurrent)
                Battle.Retire();
        }
    }

    /// <summary>Waits for what the characters have asked for meanwhile.</summary>
    public class State_PreloadResource : QuestState
    {
        public override void Update(BattleManager manager)
        {
            if (!Surroundings.IsLoading)
                GoTo(new State_InitializeGui());
        }
    }

    public class State_InitializeGui : QuestState
    {
        private bool mHasInitializeTriggered;

        public override void OnEnter(BattleManager manager) => Surroundings.ClearScreen();

        public override void Update(BattleManager manager)
        {
            if (manager.IsInitialized)
                GoTo(new State_BattleStart());
            // The screen is built once, on the first update without loading; after that, updates
            // just wait for the manager to report that it is initialized.
            if (mHasInitializeTriggered || Surroundings.IsLoading)
                return;
            mHasInitializeTriggered = true;
            manager.InitializeGui();
            Surroundings.OnGuiInitialized(Battle);
        }
    }
}
