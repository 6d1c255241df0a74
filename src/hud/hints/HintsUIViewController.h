#pragma once

#include "ui/views/BaseUIViewController.h"

class BannerUIItem;

/// Shows the hints of the training ground, and remembers across runs which have been read.
class HintsUIViewController : public BaseUIViewController<HintsUIViewController>
{
public:
    static constexpr auto HINT_SAVE = "HINTS";

    /// Shows a hint, after the one that is there has left.
    void Setup(const std::string& message, float displayTime);

    /// Whether a hint has been shown before.
    bool IsRead(const std::string& hintName) const;

    /// Notes that it has.
    void HintRead(const std::string& hintName);

    /// Forgets that of all hints.
    void ClearHints();

    DESCRIBE_AFTER(BaseUIViewController, HintsUIViewController, m_Banner)

private:
    bool NestedView() const override { return false; }
    void OnCreate() override;

    Ref<BannerUIItem> m_Banner;
    std::vector<std::string> m_ReadHints;
};
