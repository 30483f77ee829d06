using GraphicQualityType = Vantrel.Engine.GameConfig.GraphicQualityType;

namespace Vantrel.Engine;

/// <summary>The graphics quality that suits this device.</summary>
public static class GraphicQualityConfig
{
    public const GraphicQualityType DefaultQuality = GraphicQualityType.Middle;

    private const string MiddleModels = """
        SO-01L SOV39 SC-01L SCV40 G013B G013D 801SO SOV37 SO-03K SCV38 SC-02K 706SH SC-03K SH-03K SCV39 SO-04K 702SO
        SO-05K SOV38 SHV42 ASUS_ZS620KL SO-04J SOV36 SO-01K SC-02J SCV36 SH-03J 701SO SHV39 SO-02K SCV37 SC-01K
        SC-03J SCV35 HTV33 LGV35 601HT L-01K CLT-L29 703HW BLA-L29 BLA-L09 MHA-L29 STF-L09 VTR-L29 SO-01J SOV34
        SC-02H SO-04H SOV35 601SO SO-03J SCV33 SOV33 SH-04H 602SO 502SO L-01J HTV32 SHV34 LGV34 SH-01L
        """;

    private const string LowModels = """
        ASUS‗Z380KL SO-01H SOV32 SO-02H SO-03H SO-03G SOV31 501SO SH-03G F-04G SHV32 SO-05G 402SO PC-TE510BAL F-01K
        SH-02H EVA-L09 SHV41 701SH ZE554KL FRD-L02 H1512 F-04H SH-01H 503SH SC-05G SC-04G SCV31 404SC SHV31 X2 X3
        SH-M07 SO-02J ASUS_ZT581KL X4 404SH BTV_DL09 F-01J ASUS_Z017DA KYV41 KYT33 ASUS_ZE552KL ANE-LX2J FIG-LA1
        d-02K d-01K PIC-AL00 HW-01K VNS-L22 704HW d-01J WAS-LX2J HWV32 HWV31 F-04K L-03K F-04J MT8173 PRA-LX2 701HW
        CPN-L09 BAH-W09 BAH-L09 HDN-W09 X1 605SH 507SH LGT32 LGT31 MO-01J SHV38 603SH 506SH SHV35 DM-01K LGV33 509SH
        SHV36 606SH SCV32 SH-M04-A S3 S4 SH-M05 ZC520KL KYV40 ZC554KL MO-01K SC-04J d-02H VPA0511S SH-01K SHV40 S1
        SH-L02 KYV38 ASUS_ZC551KL KYV44 KYV43 DM-01J SHV37 JDN-W09 QZ10 KYT31 605HW BG2-W09 PLE-701L FTJ162E EML-L29
        ASUS_ZE620KL
        """;

    private static readonly Dictionary<string, GraphicQualityType> QualityTable = Models(MiddleModels, GraphicQualityType.Middle)
        .Concat(Models(LowModels, GraphicQualityType.Low))
        .ToDictionary();

    public static GraphicQualityType GetPreferredQuality() =>
        QualityTable.GetValueOrDefault(DeviceInfoUtility.GetDeviceModel(), DefaultQuality);

    private static IEnumerable<KeyValuePair<string, GraphicQualityType>> Models(string names, GraphicQualityType quality) =>
        names.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Select(name => KeyValuePair.Create(name, quality));
}
