#pragma once

#include <cstdint>
#include <string>

struct WebRequestError;

/// How the player hears of what he has bought and changed. What has no view just now goes untold.
namespace Notices
{
/// How long toasts stay, in seconds.
constexpr float SUCCESS_TIME = 2;
constexpr float FAILURE_TIME = 5;

/// Shows a toast, or one that tells of an error.
void Toast(std::string title, std::string message, float seconds = SUCCESS_TIME);
void ToastError(std::string message);

/// Shows a message until the player has read it.
void Popup(std::string message);

/// Tells how many credits the player lacks for a price, and leads him to the only crate that brings some.
void OfferCredits(int32_t price);

/// Covers the screen with the text of a key; after so many seconds, if any, the player may stop waiting.
void BeginWait(std::string_view key, float cancelTime = 0);

/// Whether the screen is covered.
bool IsWaiting();

/// Uncover the screen; the second also tells why the wait was in vain.
void EndWait();
void EndWaitInError(const WebRequestError& error);

/// Brings the balances in the top bar up to date.
void ShowBalances();
}
