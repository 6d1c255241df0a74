#pragma once

#include "ui/views/BaseUIViewController.h"

class Label;

/// Offers the thorium that the player lacks for credits, and then lets him go on with what he wanted.
class ThoriumModalUIViewController : public BaseUIViewController<ThoriumModalUIViewController>
{
public:
    /// Whether the player has so much thorium. If not he is offered the rest, and it calls back once he has that.
    static bool Require(int32_t thorium, std::function<void()> onExchangeComplete);

    /// Takes an amount to offer in place of the last one, and what follows the exchange.
    void Setup(int32_t missingThorium, std::function<void()> onExchangeComplete);

    UIGroup Group() const override { return UIGroup::MainMenuModal; }

    DESCRIBE_AFTER(BaseUIViewController, ThoriumModalUIViewController, m_ThoriumLabel, m_CreditLabel, OnExchangePressed,
                   OnClose)

private:
    void OnExchangePressed();
    void OnClose() { Close(); }

    Ref<Label> m_ThoriumLabel;
    Ref<Label> m_CreditLabel;
    int32_t m_ThoriumNeeded = 0;
    std::function<void()> m_OnExchangeComplete;
};
