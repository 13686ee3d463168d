/*
 * Reads the receipt from the request's JSON text and passes it to ValidateReceipt.HandOver, which
 * makes the reply.
 */
using System.Text.Json;
using Duneshift.Services.Till;

namespace Duneshift.Services.Functions.Till;

/// <inheritdoc cref="ValidateReceipt"/>
internal sealed class ValidateIosReceipt : ServiceFunction<ValidateIosReceiptRequest, ValidateReceiptReply>
{
    public override ValidateReceiptReply Answer(Call call, ValidateIosReceiptRequest wish) => ValidateReceipt.HandOver(call, Read(wish.ReceiptData));

    /// <summary>
    /// Turns a parser's exception into a Refusal, so that unreadable text is answered as an invalid
    /// receipt and HandOver isn't reached.
    /// </summary>
    private static Receipt Read(string? data)
    {
        try
        {
            return ServiceJson.Read<Receipt>(data ?? "");
        }
        catch (JsonException fault)
        {
            throw Refusal.BadRequest(RefusalReason.InvalidReceipt, fault.Message);
        }
    }
}
