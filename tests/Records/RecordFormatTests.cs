using Vantrel.Records;

namespace Vantrel.Tests.Records;

public class RecordFormatTests
{
    [Theory]
    [InlineData(0L, "1970-01-01 09:00:00")]
    [InlineData(3_600_000L, "1970-01-01 10:00:00")]
    [InlineData(-32_400_000L, "1970-01-01 00:00:00")]
    public void A_timestamp_counts_from_nine_o_clock(long milliseconds, string expected)
    {
        var time = DateTime.Parse(expected);
        Assert.Equal(time, BinarizedDataBuffer.FromMillisecondsSinceUnixEpoch(milliseconds));
        Assert.Equal(milliseconds, ByteBufferWriter.ToMillisecondsSinceUnixEpoch(time));
    }

    [Theory]
    [InlineData(1.0f, 0x3C00, 1.0f)]
    [InlineData(-2.5f, 0xC100, -2.5f)]
    [InlineData(2049.0f, 0x6800, 2048.0f)]
    [InlineData(65520.0f, 0x7BFF, 65504.0f)]
    [InlineData(65536.0f, 0x7C00, float.PositiveInfinity)]
    [InlineData(100000.0f, 0x7E1A, float.NaN)]
    [InlineData(-0.0f, 0x8000, -0.0f)]
    [InlineData(1.0e-5f, 0x013E, 3.65e-39f)]
    public void A_half_float_is_cut_off_like_the_server_s(float value, int bits, float back)
    {
        Assert.Equal((short)bits, Float16.FromFloat(value));
        Assert.Equal(back, Float16.ToFloat((short)bits), 1e-40f);
    }

    [Fact]
    public void The_request_envelope_is_written_byte_for_byte()
    {
        byte[] body = Bytes(new HttpRequestPackageGenerator { Data = new(), PlatformId = "1", AppVersion = "", Token = "" });

        Assert.Equal(Convert.FromHexString("0000000000000000" + "18000000" + "18000000" + "20000000" + "24000000" + "01000000" + "31000000" + "00000000" + "00000000"), body);
    }

    internal static byte[] Bytes(BinarizedDataGenerator record)
    {
        var writer = new ByteBufferWriter();
        record.Generate(writer);
        return writer.Buffer;
    }
}
