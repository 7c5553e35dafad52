#pragma once

#include <QList>
#include <QString>

struct SponsorItem {
    int CodigoSponsor = 0;
    QString Nombre;
    int TiempoContrato = 0;     ///< days
    int AportacionInicial = 0;  ///< percent, like all rates here
    int AportacionDiaria = 0;
    int PrimaEtapa = 0;
    int PrimaCarrera = 0;
    int PrimaGranVuelta = 0;
    int Seleccionado = 0;      ///< 1: under contract
    int TipoPatrocinador = 0;  ///< place on the kit, 1 to 5
    int Tokens = 0;
    int Nivel = 0;           ///< the club's level at signing, percent
    int TokenDePrima = 0;    ///< the tokens lower the prize for a stage (1), a race (2) or a grand tour (3)
    int DiaFinContrato = 0;  ///< days left
};

struct BikeItem {
    int BikeCode = 0;  ///< 1 standard, 2 mountain, 3 time trial
    int Contract = 0;
    int ImageCode = 0;
    int Gama = 0;
    QString Name;
    QString Model;
    int Montana = 0;
    int Llano = 0;
    int Contra = 0;
    int Paves = 0;
    int Sprint = 0;
};

/// A maker of bikes or other material, with what its parts have reached on each bike.
struct PatrocinadorMaterialItem {
    int CodigoSponsorMaterial = 0;
    QString Nombre;
    int TipoMaterial = 0;  ///< 1: makes bikes
    QString Modelo1;
    QString Modelo2;
    QString Modelo3;
    int CuadroEstandar = 0, CambiosEstandar = 0, RuedasEstandar = 0;
    int CuadroMontana = 0, CambiosMontana = 0, RuedasMontana = 0;
    int CuadroContra = 0, CambiosContra = 0, RuedasContra = 0;
    int Seleccionado = 0;          ///< 0 free, −1 offered, else the quality under contract
    int InvestigandoEstandar = 0;  ///< under research: 1 frame, 2 gears, 3 wheels
    int DiasRestantesEstandar = 0;
    int InvestigandoMontana = 0;
    int DiasRestantesMontana = 0;
    int InvestigandoContra = 0;
    int DiasRestantesContra = 0;
    int CodigoInvestigadorEstandar = 0;
    int CodigoInvestigadorMontana = 0;
    int CodigoInvestigadorContra = 0;
};

/// One of the club's two vehicle lines.
struct FleetItem {
    int FleetCode = 0;
    int Contract = 0;    ///< 0 none; the level, or the range in the second management front end
    int Status = 0;      ///< 1: at a race
    int StatusType = 0;  ///< that race's code
    QString StatusName;
    int StatusDays = 0;
    int Recovery = 0;
    int Tiredness = 0;
    int Morale = 0;
    int Satisfaction = 0;
    int Cost = 0;
};

/// A step of a range of vehicles. Step 0 is the contract itself.
struct TransporteItem {
    int Transporte1 = 0;  ///< the range that line 1 has, the same in every row
    int Transporte2 = 0;
    int Gama = 0;
    int NumeroMejora = 0;
    int MejoraRealizada1 = 0;
    int MejoraRealizada2 = 0;
    int PrecioCompra = 0;
    int Recuperacion = 0;
    int Fatiga = 0;
    int Moral = 0;
    int Satisfaccion = 0;
};

struct ProductItem {
    int CodigoProducto = 0;  ///< 0 to 7
    int Precio = 0;
    int CosteUnidad = 0;
    int TiempoProduccion = 0;  ///< days
    int Stock = 0;
    int Produciendo = 0;
    int Produccion = 0;
    int FechaFinalizacion = 0;
    int Ventas1 = 0;  ///< sold today; then the four days before
    int Ventas2 = 0;
    int Ventas3 = 0;
    int Ventas4 = 0;
    int Ventas5 = 0;
};

struct ProductList {
    QList<ProductItem> d;
};
