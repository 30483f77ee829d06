/*
 * Runs the same checks over each type in RecordType.All, so a newly declared record is covered
 * without a test of its own. SampleRecords fills a writer and turns it into bytes, and a view
 * reads them back. The tests then compare both sides, damage the bytes, or look for secrets in the
 * dump.
 */
using Vantrel.Records;

namespace Vantrel.Tests.Records;

public class EveryRecordTests
{
    /// <summary>
    /// Names split at spaces; a field called exactly like one of them must be declared secret.
    /// </summary>
    private const string SecretNames = "Token ServerID Password AuthCode";

    [Fact]
    public void WhatIsWrittenIsReadAndCanBeWrittenAgain()
    {
        foreach (var type in RecordType.All)
        {
            var record = SampleRecords.Fill(type);
            byte[] bytes = SampleRecords.Bytes(record);
            var view = SampleRecords.View(type, bytes);

            AssertSame(record, view);
            Assert.Equal(bytes, SampleRecords.Bytes(BinarizedGeneratorUtility.Clone(record)));
            // Copying from a view needs OpenType, because bytes alone do not tell which record
            // stands in an open field.
            Assert.Equal(bytes, SampleRecords.Bytes(BinarizedGeneratorUtility.CreateFromData(view, SampleRecords.OpenType)));
        }
    }

    [Fact]
    public void DamagedBytesEndInAnErrorThatNamesRecordAndField()
    {
        // The fixed seed repeats the same damage on each run, so a failure can be reproduced.
        var random = new Random(20240607);
        int found = 0;
        foreach (var type in RecordType.All)
        {
            byte[] sound = SampleRecords.Bytes(SampleRecords.Fill(type));
            for (int i = 0; i < 20; i++)
                found += ReadsOrFails(type, Damage(sound, random)) ? 0 : 1;
        }

        // With 20 tries per type, more than one in twenty on average must be refused. Otherwise
        // the test could pass without having met an error.
        Assert.True(found > RecordType.All.Count, $"only {found} buffers were found damaged");
    }

    [Fact]
    public void SecretsAreMaskedInDumps()
    {
        foreach (var type in RecordType.All)
        {
            var record = SampleRecords.Fill(type);
            string dump = SampleRecords.View(type, SampleRecords.Bytes(record)).ToString();
            foreach (var field in type.Fields.Where(field => SecretNames.Split(' ').Contains(field.Name)))
                Assert.True(field.IsSecret, $"{type.Name}.{field.Name} is not declared secret");

            foreach (var field in type.Fields.Where(field => field.IsSecret))
            {
                // This relies on the sample values being distinctive: a secret equal to some other
                // printed value would be found in the dump although it was masked.
                Assert.DoesNotContain($"{field.Get(record)}", dump);
                Assert.Contains($"{field.Name}: ***", dump);
            }
        }
    }

    private static void AssertSame(BinarizedDataGenerator record, BinarizedData view)
    {
        foreach (var field in RecordType.Of(record.GetType()).Fields)
        {
            object value = field.Get(record)!;
            // A single value becomes a list of one, so arrays and plain fields go through the same
            // comparison.
            object[] written = field.IsArray ? [.. ((System.Collections.IEnumerable)value).Cast<object>()] : [value];
            object[] read = field.Read(view);
            Assert.Equal(written.Length, read.Length);
            for (int i = 0; i < read.Length; i++)
            {
                // Nested records are compared field by field through a recursive call, as a writer
                // and a view are never equal as objects.
                if (read[i] is BinarizedData nested)
                    AssertSame((BinarizedDataGenerator)written[i], nested.As(SampleRecords.OpenType(nested)));
                else
                    Assert.True(
                        written[i].Equals(read[i]),
                        $"{view.GetType().Name}.{field.Name}: {written[i]} was written and {read[i]} read"
                    );
            }
        }
    }

    private static byte[] Damage(byte[] sound, Random random)
    {
        // Keeps between half and all of the bytes, so 12 become 6 to 12. The range makes a copy,
        // and the sound bytes can be used again for the next try.
        byte[] bytes = sound[..random.Next(sound.Length / 2, sound.Length + 1)];
        for (int change = random.Next(1, 5); change > 0 && bytes.Length >= 4; change--)
        {
            // Extreme numbers break counts and offsets outright, while the last case, two draws in
            // six, gives a position inside the buffer that may pass for a real offset.
            int value = random.Next(6) switch
            {
                0 => int.MaxValue,
                1 => -1,
                2 => int.MinValue,
                3 => random.Next(),
                _ => random.Next(bytes.Length),
            };
            // Writes on a multiple of four with four bytes left: 10 bytes allow positions 0 and 4.
            BitConverter.TryWriteBytes(bytes.AsSpan(random.Next(bytes.Length / 4) * 4), value);
        }

        return bytes;
    }

    /// <summary>
    /// True means the damage left the record readable. Only RecordException is caught, so any other
    /// error fails the test.
    /// </summary>
    private static bool ReadsOrFails(RecordType type, byte[] bytes)
    {
        try
        {
            SampleRecords.View(type, bytes).ToString();
            BinarizedGeneratorUtility.CreateFromData(SampleRecords.View(type, bytes), SampleRecords.OpenType);
            return true;
        }
        catch (RecordException fault)
        {
            // The fault may name a nested record instead of the outer one, so the record is looked
            // up by the name in the fault.
            var record = RecordType.Of(RecordType.FindClass(fault.Record)!);
            Assert.Contains(record.Fields, field => field.Name == fault.Field);
            return false;
        }
    }
}
