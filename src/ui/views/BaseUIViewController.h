#pragma once

#include "ui/views/UIView.h"

/// A view of which there is one, reached from anywhere:
///
///   if (const auto popup = PopupModalUIViewController::Instance())
///       popup->Close();
template <class T> class BaseUIViewController : public UIView
{
public:
    /// The view, or an empty reference while its scene isn't there.
    static Ref<T> Instance() { return s_Instance; }

    DESCRIBE_AFTER(UIView, BaseUIViewController)

protected:
    void OnCreate() override
    {
        UIView::OnCreate();
        s_Instance = static_cast<T*>(this);
    }

private:
    static inline Ref<T> s_Instance;
};
