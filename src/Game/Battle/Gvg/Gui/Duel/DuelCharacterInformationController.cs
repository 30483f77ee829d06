/*
 * Keeps a fixed set of boxes and lends them to the dolls of each duel. Every state change but the
 * one to DuelCore releases all the boxes, and DuelBegin then binds them to the dolls of both
 * sides. A bound box listens to its doll's CharacterEnableComponent until Disable, and is active
 * only while that doll is enabled.
 */
using Vantrel.Gui;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>The boxes over the dolls of a duel.</summary>
public class DuelCharacterInformationController : EmptyWidget
{
    private readonly List<CharacterInfo3d_Private> mCharacterWidgetList = [];

    public DuelCharacterInformationController()
    {
        // One box for each doll that both sides can field: a maximum of 3 would make 6.
        for (int i = 0; i < 2 * GvgConfig.DuelDollMaxCount; i++)
            mCharacterWidgetList.Add(new());
        mCharacterWidgetList.ForEach(AddChild);
        FollowState(OnStateChanged);
    }

    /// <summary>The boxes go with the duel's states, so there is nothing to clear.</summary>
    public void ForceClear() { }

    private void OnStateChanged(EStateType state)
    {
        // The boxes bound in DuelBegin have to last through DuelCore, so this state must not
        // release them.
        if (state == EStateType.DuelCore)
            return;
        // Release comes before binding, because InitData only adds its handler. Without this a box
        // would go on hearing the doll of the last duel.
        mCharacterWidgetList.ForEach(box => box.Disable());
        if (state != EStateType.DuelBegin)
            return;
        // Zip ends with the shorter list. With 6 boxes and 2 + 3 dolls, five are bound and the
        // sixth stays released.
        foreach (var (box, doll) in mCharacterWidgetList.Zip([.. DuelData.ActiveDolls, .. DuelData.DuelTargetDollList]))
            box.InitData(doll);
    }

    private sealed class CharacterInfo3d_Private() : CharacterInfo3d(BattleGui.EffectSymbol("mcCharaIconPino"))
    {
        private CharacterEnableComponent? mEnable;
        private bool mIsEnable;

        public override void InitData(BattleCharacter character)
        {
            mEnable = character.GetComponent<CharacterEnableComponent>();
            mEnable.OnEnableStateChangedCallback += OnCharacterEnableStateChanged;
            // The callback reports only changes, so the present state is read here, and before
            // base.InitData, so that an activity check made from there goes by this doll and not
            // the last one.
            mIsEnable = mEnable.IsEnable;
            base.InitData(character);
            Bind<NumberWidget>("mcLvCountAll").SetNumber(((BattleCharacter_Doll_Gvg)character).Level, isPadZero: true);
        }

        public void Disable()
        {
            // A box that is not bound has no component, so a repeated Disable, or one from
            // OnDestroy, skips the unsubscribing.
            mEnable?.OnEnableStateChangedCallback -= OnCharacterEnableStateChanged;
            mEnable = null;
            OnRecycledByPool();
        }

        protected override void OnDestroy() => Disable();

        /// <summary>
        /// Without a character the last comparison is null == true, which is false, so an unbound
        /// box stays inactive.
        /// </summary>
        protected override bool UpdateGameObjectActiveState() =>
            mIsEnable
            && base.UpdateGameObjectActiveState()
            && _Character?.GetComponent<CharacterInfoComponent>().IsWidgetEnable.Value == true;

        /// <summary>Who falls has no box until she stands again.</summary>
        private void OnCharacterEnableStateChanged(BattleCharacter character, bool isEnable) => mIsEnable = isEnable;
    }
}

/// <summary>The messages over the dolls of a duel.</summary>
public class MiniWindowRootWidget_Gvg() : MiniWindowRootWidgetBase(poolCount: 6);
