/*
 * Builds the records in which a doll appears, from lists and growth screens to draws, news and
 * helpers. The doll's row, found by DollId, gives what does not change with growth, such as name,
 * lanes and skills; the OwnedDoll, through Values and Levels, gives the rest. Unowned makes an
 * OwnedDoll for a doll without an owner, so that News can use the same calculations. Supporter
 * starts from a Fighter instead, whose status already counts films and clothes. The doll that is
 * passed in is only read.
 */
using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Accounts;

/// <summary>
/// Writes a doll for each screen that shows one. What only the call knows, such as who lends her, is the call's to add.
/// </summary>
internal static class DollRecords
{
    /// <summary>
    /// The place in this array is the number of an EForceType, so the order must follow that enum.
    /// Place 0 is an empty name that ForceLine leaves out of its lists. A force numbered beyond the
    /// end would make ForceLine fail with an index out of range.
    /// </summary>
    private static readonly string[] sForceNames = ["", "赤", "青", "緑", "黄", "紫"];

    /// <summary>A doll that nobody owns, with the limit breaks that her level takes.</summary>
    public static OwnedDoll Unowned(World world, int dollId, int level = 1)
    {
        // The cap depends on the grade and on the breaks, so BreaksFor gets it as a function of
        // the breaks, with the grade already filled in.
        int grade = world.Get<Doll>(dollId).Grade;
        var doll = new OwnedDoll
        {
            DollId = dollId,
            LimitBreaks = Levels.BreaksFor(level, breaks => LevelCaps.Doll(grade, breaks)),
        };
        // This has to follow the setting of LimitBreaks, because the cap is asked of the doll
        // herself. A level of 0 or less becomes 1, and one above the cap comes down to it.
        // Closeness and awakenings stay at 0, so she is grown in level and breaks only.
        doll.Level = Math.Clamp(level, 1, Levels.Cap(world, doll));
        return doll;
    }

    /// <summary>
    /// Hp, Atk and Def are the doll's own, worked out without films or clothes. The burst's text
    /// follows her burst level, while the text of the tactics is taken at a fixed 1.
    /// </summary>
    public static EditDollListDataGenerator Edit(World world, OwnedDoll doll)
    {
        var row = world.Get<Doll>(doll.DollId);
        var values = Values.Of(world, doll);
        return new()
        {
            UserDollId = doll.Number,
            DollId = row.Id,
            DollName = row.Name,
            DollAnotherName = row.SecondName,
            DollGender = (int)EGenderType.Female,
            Rarity = Values.Rarity(world, doll),
            Attribute = (int)row.Force,
            DollType = (int)row.Role,
            DollLevel = doll.Level,
            DollLimit = doll.LimitBreaks,
            DollAwakeCount = doll.AwakeCount,
            FriendshipCurrent = Values.ClosenessLevel(doll),
            FriendshipMax = Levels.HighestClosenessLevel,
            DollBp = row.Bp,
            DollHp = values.Hp,
            DollAtk = values.Atk,
            DollDef = values.Def,
            DollBurstName = row.Burst.Name,
            DollBurstDetail = row.Burst.TextAt(Values.BurstLevel(doll)),
            DollPassive = PassiveLine(row),
            Lane1 = row.Lanes[0].Digits,
            Lane2 = row.Lanes[1].Digits,
            Lane3 = row.Lanes[2].Digits,
            DollGetDate = doll.Date,
            TacticsId = row.Tactics.Id,
            TacticsSkillIconId = row.Tactics.Id,
            TacticsTitle = row.Tactics.Name,
            TacticsDesc = row.Tactics.TextAt(1),
            TacticsNum = row.Tactics.Uses,
            TpCount = row.Tactics.Tp,
        };
    }

    /// <summary>
    /// The caller has to say whether she is in a team, since an OwnedDoll does not know.
    /// DollCurrentExp counts within the level, but IntimacyExp is the whole closeness: a doll at
    /// 250 sends 250, not 50. Rarity goes out as text here, unlike in the other forms.
    /// </summary>
    public static EnhanceCommonInfoGenerator Enhance(World world, OwnedDoll doll, bool isInTeam)
    {
        var row = world.Get<Doll>(doll.DollId);
        var values = Values.Of(world, doll);
        return new()
        {
            UserDollId = doll.Number,
            DollId = row.Id,
            DollName = row.Name,
            DollResultSerif = row.Line,
            Rarity = $"{Values.Rarity(world, doll)}",
            Attribute = (int)row.Force,
            Type = (int)row.Role,
            DollLevel = doll.Level,
            DollLimitLevel = Levels.Cap(world, doll),
            DollCurrentExp = doll.Exp,
            LevelInfoList = Levels.NeededByDolls(world),
            LimitBreakCount = doll.LimitBreaks,
            AwakeCount = doll.AwakeCount,
            IntimacyLevel = Values.ClosenessLevel(doll),
            IntimacyExp = doll.Closeness,
            Bp = row.Bp,
            Hp = values.Hp,
            Atk = values.Atk,
            Def = values.Def,
            IsEquipment = isInTeam ? 1 : 0,
            OptainDate = doll.Date,
        };
    }

    /// <summary>
    /// No Hp, Atk or Def goes into this record, so Values.Of is not needed. The passive is written
    /// twice: as the line under the force's sentence in AttributeDesc, and split into id, name and
    /// text, which are 0 and empty for a doll without one. The fields of a second passive are
    /// always empty.
    /// </summary>
    public static DollDetailInfoGenerator Detail(World world, OwnedDoll doll)
    {
        var row = world.Get<Doll>(doll.DollId);
        return new()
        {
            DollId = row.Id,
            DollName1 = row.Name,
            DollName2 = row.SecondName,
            Rarity = Values.Rarity(world, doll),
            Attribute = (int)row.Force,
            AttributeDesc = $"{ForceLine(row.Force)}\n{PassiveLine(row)}",
            DollType = (int)row.Role,
            Level = doll.Level,
            MaxLevel = Levels.Cap(world, doll),
            Exp = doll.Exp,
            LevelInfoList = Levels.NeededByDolls(world),
            LimitCount = doll.LimitBreaks,
            AwakeLevel = doll.AwakeCount,
            FriendShipCount = Values.ClosenessLevel(doll),
            FriendShipExp = doll.Closeness,
            BpScore = row.Bp,
            Passive1Id = row.Passive?.Id ?? 0,
            Passive1Name = row.Passive?.Name ?? "",
            Passive1Desc = row.Passive?.TextAt(0) ?? "",
            Passive2Name = "",
            Passive2Desc = "",
            BurstName = row.Burst.Name,
            BurstDesc = row.Burst.TextAt(Values.BurstLevel(doll)),
            BurstLevel = Values.BurstLevel(doll),
            TacticsId = row.Tactics.Id,
            TacticsName = row.Tactics.Name,
            TacticsDesc = row.Tactics.TextAt(1),
            TacticsTp = row.Tactics.Tp,
            Lane1 = row.Lanes[0].Digits,
            Lane2 = row.Lanes[1].Digits,
            Lane3 = row.Lanes[2].Digits,
        };
    }

    /// <summary>
    /// Number and Date are sent as they stand, so a doll made by Unowned would go out with
    /// UserDollId 0 and the default date.
    /// </summary>
    public static GachaDollDataGenerator Gacha(World world, OwnedDoll doll)
    {
        var row = world.Get<Doll>(doll.DollId);
        var values = Values.Of(world, doll);
        return new()
        {
            UserDollId = doll.Number,
            DollId = row.Id,
            Name = row.Name,
            AnotherName = row.SecondName,
            CharacterVoice = row.Actor,
            Gender = (int)EGenderType.Female,
            Rarity = Values.Rarity(world, doll),
            Attribute = (int)row.Force,
            Type = (int)row.Role,
            Level = doll.Level,
            Bp = row.Bp,
            Hp = values.Hp,
            Atk = values.Atk,
            Def = values.Def,
            BurstName = row.Burst.Name,
            BurstDesc = row.Burst.TextAt(Values.BurstLevel(doll)),
            DollPassive = PassiveLine(row),
            TacticsSkillIconId = row.Tactics.Id,
            TacticsName = row.Tactics.Name,
            TacticsDesc = row.Tactics.TextAt(1),
            TacticsPoint = row.Tactics.Tp,
            GetDate = doll.Date,
            GachaName = "",
        };
    }

    public static GachaNewsDollInfoGenerator News(World world, int dollId)
    {
        var row = world.Get<Doll>(dollId);
        // Asking for the highest level gives her the breaks for it, and the clamp in Unowned holds
        // her to her own cap. Her AwakeCount is still 0, so the rarity and the burst text are
        // those of a doll with full level but no awakenings.
        var doll = Unowned(world, dollId, LevelCaps.HighestLevel);
        return new()
        {
            Type = (int)GachaNewsType.Doll,
            DollIconId = row.Id,
            Rarity = Values.Rarity(world, doll),
            Attribute = (int)row.Force,
            CharacterVoice = row.Actor,
            BurstName = row.Burst.Name,
            BurstDesc = row.Burst.TextAt(Values.BurstLevel(doll)),
            TacticsIconId = row.Tactics.Id,
            TacticsName = row.Tactics.Name,
            TacticsDesc = row.Tactics.TextAt(1),
            TacticsPoint = row.Tactics.Tp,
            DollPassive = PassiveLine(row),
        };
    }

    /// <summary>
    /// IsAwake goes by the final awakenings and not by the slots. A doll whose AwakeCount was set
    /// to 3 has three slots and Stage 0, which gives 0; set to 4, she has the same slots and Stage
    /// 1, which gives 1.
    /// </summary>
    public static ProfileDollDataGenerator Profile(World world, OwnedDoll doll) =>
        new()
        {
            Id = doll.DollId,
            Name = world.Get<Doll>(doll.DollId).Name,
            Rarity = Values.Rarity(world, doll),
            Level = doll.Level,
            IsAwake = doll.Stage > 0 ? 1 : 0,
        };

    /// <summary>As a helper of the game's own.</summary>
    public static SupporterDataGenerator Supporter(World world, Fighter fighter) =>
        new()
        {
            NpcFlag = 1,
            UserName = world.Get<Doll>(fighter.Doll.DollId).Name,
            UserDollId = fighter.Doll.Number,
            DollId = fighter.Doll.DollId,
            DollLevel = fighter.Doll.Level,
            DollRarity = Values.Rarity(world, fighter.Doll),
            DollFilmId1 = fighter.Films.ElementAtOrDefault(0)?.FilmId ?? 0,
            DollFilmId2 = fighter.Films.ElementAtOrDefault(1)?.FilmId ?? 0,
            DollBattleParam = TeamStrength.CalcDeckStatus([fighter.Status]),
            DollBattleParamHp = fighter.Status.Hp,
            DollBattleParamAtk = fighter.Status.Atk,
            DollBattleParamDef = fighter.Status.Def,
        };

    /// <summary>
    /// Gives an empty string, not null, for a doll without a passive, so that callers can put the
    /// result into a record or a longer text unchecked.
    /// </summary>
    private static string PassiveLine(Doll row) => row.Passive is { } passive ? $"{passive.Name}：{passive.TextAt(0)}" : "";

    /// <summary>
    /// Both halves of the sentence come from the same question, with this force as the first
    /// argument of GetDamageType: raised damage counts as strong against the other, lowered damage
    /// as weak. The question is not asked the other way round.
    /// </summary>
    private static string ForceLine(EForceType force)
    {
        // The plain and the high degree are listed together, so the sentence does not show which
        // of them applies.
        string weaker = Those(DamageType.Up, DamageType.HighUp);
        string stronger = Those(DamageType.Down, DamageType.HighDown);
        return $"{sForceNames[(int)force]}属性：{weaker}に強く、{stronger}に弱い";

        string Those(params int[] damages)
        {
            // The index stands for the other force's number, and 0 is skipped because it has no
            // name. The force is also compared with itself. Names keep the order of the array:
            // matches at 1 and 4 give 赤・黄. With no match the result is an empty string.
            var names = sForceNames.Where(
                (_, other) => other > 0 && damages.Contains(DamageType.GetDamageType(force, (EForceType)other))
            );
            return string.Join("・", names);
        }
    }
}
