/*
 * Checks that log messages still reach their listeners when writing to the console fails.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Text;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class LogTests
{
    [Fact]
    public void LoggingGoesOnWhenItsOutputDiskIsFull()
    {
        var heard = new List<string>();
        void Hear(LogKind kind, string message, string stackTrace) => heard.Add(message);
        var usual = Console.Out;
        EngineLog.MessageLogged += Hear;
        Console.SetOut(new FullDisk());
        try
        {
            EngineLog.Log("one");
            EngineLog.Log("two");
        }
        finally
        {
            // The console output and the event are shared by the whole process, so they are
            // restored even if logging throws.
            Console.SetOut(usual);
            EngineLog.MessageLogged -= Hear;
        }
        Assert.Equal(["one", "two"], heard);
    }

    private sealed class FullDisk : TextWriter
    {
        public override Encoding Encoding => Encoding.UTF8;

        /// <summary>
        /// The other Write and WriteLine overloads of TextWriter end up here, so overriding this
        /// one makes text output fail.
        /// </summary>
        public override void Write(char value) => throw new IOException("No space left on device");
    }
}
