/*
 * Binds the controls of one row for a doll or an enemy and turns what they hold into numbers for
 * the battle. The two factories pick the offers and usual values of their side, and the shared
 * constructor finds each control by side and row number, counted from 1. The static Read takes the
 * rows that are switched on and looks at their controls only then, so changes on the screen count
 * until that call.
 */
using Vantrel.Gui;
using static Vantrel.DevTools.QuestBattleConfig;

namespace Vantrel.DevTools;

/// <summary>What was entered for one doll or enemy.</summary>
public readonly record struct EnteredCharacter(int Id, int Hp, int Attack, int Defence, int Type);

/// <summary>One row of the battle viewer. At first only the first row of a side takes part.</summary>
public sealed class CharacterSetting
{
    private readonly ButtonWidget_OnOff mSelected;
    private readonly DropDown mModel;
    private readonly DropDown mType;
    private readonly NumberInput mHp;
    private readonly NumberInput mAttack;
    private readonly NumberInput mDefence;

    private CharacterSetting(
        Widget canvas,
        string side,
        int row,
        List<string> models,
        string[] types,
        (int Hp, int Attack, int Defence) usual
    )
    {
        mSelected = canvas.Bind<ButtonWidget_OnOff>($"{side}NeedFlag{row}");
        mSelected.IsOn = row == 1;
        // Row 1 starts on the first model and row 2 on the second. With only 3 models, row 5
        // starts on position 2, the last; with none, the position is -1, which chooses nothing.
        mModel = DropDown.BindTo(canvas, $"{side}Model{row}", models, Math.Min(row, models.Count) - 1);
        mHp = new NumberInput(canvas, $"{side}HpBar{row}", usual.Hp);
        mAttack = new NumberInput(canvas, $"{side}AttackBar{row}", usual.Attack);
        mDefence = new NumberInput(canvas, $"{side}DefenceBar{row}", usual.Defence);
        mType = DropDown.BindTo(canvas, $"{side}Type{row}", types);
    }

    public static CharacterSetting DollSetting(Widget canvas, int row)
    {
        // Bound only to show its single option; nothing reads it later.
        DropDown.BindTo(canvas, $"DollWeapon{row}", ["Own"]);
        var usual = (DefaultDollHp, DefaultDollAttack, DefaultDollDefence);
        return new(canvas, "Doll", row, ViewerOffers.DollModelList, ViewerOffers.DollTypeArray, usual);
    }

    public static CharacterSetting EnemySetting(Widget canvas, int row)
    {
        var usual = (DefaultEnemyHp, DefaultEnemyAttack, DefaultEnemyDefence);
        return new(canvas, "Enemy", row, ViewerOffers.EnemyIdList, ViewerOffers.EnemyTypeArray, usual);
    }

    /// <summary>The rows that are switched on, in their order.</summary>
    public static List<EnteredCharacter> Read(IEnumerable<CharacterSetting> rows) =>
        [.. rows.Where(row => row.mSelected.IsOn).Select(row => row.Read())];

    /// <summary>
    /// A choice that is no number throws FormatException, which the controller logs instead of
    /// sending a request. The type is the position in its list.
    /// </summary>
    private EnteredCharacter Read() => new(int.Parse(mModel.Choice ?? ""), mHp.Value, mAttack.Value, mDefence.Value, mType.Value);
}
