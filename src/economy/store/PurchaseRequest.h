#pragma once

/// How far a purchase is. The store and whoever asked for it share this.
struct PurchaseRequest
{
    enum class PurchaseState
    {
        InProgress, ///< one of the callbacks will tell how it ended
        Successful,
        Failed,                  ///< there is no such thing; nothing was sent
        FailedNotEnoughCurrency, ///< or it isn't for sale; nothing was sent
        FailedAPI
    };

    PurchaseState State = PurchaseState::InProgress;

    /// Whether the service was asked and has yet to answer.
    bool IsInProgress() const { return State == PurchaseState::InProgress; }
};
