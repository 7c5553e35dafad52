#include "data_graph.h"

#include <algorithm>

void DataGraph::DrawTiredness(const QList<int>& tiredness) {
    points_.clear();
    for (const int value : tiredness) {
        // In the middle of its block's column.
        const double x = (static_cast<double>(points_.size()) + 0.5) / static_cast<double>(tiredness.size());
        points_.append({x, static_cast<double>(std::max(value - least, 0)) / (most - least)});
    }
    emit changed();
}

#include "moc_data_graph.cpp"
