namespace Vantrel.Records; internal static class Marker { }
